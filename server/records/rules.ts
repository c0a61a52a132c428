import campaigns from '../content/campaigns.json' with { type: 'json' }

/** The explanation that stands under this code: a title and its HTML. */
export function ruleOf(code: string): { title: string; content: string } | undefined {
  const rule = campaigns.rules.find((one) => one.code === code)
  return rule && { title: rule.title, content: rule.content }
}
