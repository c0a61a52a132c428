/** Fields that are secret in every form, also where it forgot to say so. */
const soundsSecret = /pass|pwd|token|secret|captcha|verify|cache_?key|cvv|card|bank_?number|id_number|^code$/i
/** As long as the number of a card, or of somebody's identity card. */
const looksSecret = /^(\d[ -]?){14,}[\dx]$/i

const isSecret = (name: string, text: string) => soundsSecret.test(name) || looksSecret.test(text)

/** A copy of what was typed that may stand in the browser's storage. */
export const withoutSecrets = (value: object, secrets: readonly string[] = []): object =>
  JSON.parse(
    JSON.stringify(value, (name, part: unknown) => (secrets.includes(name) || (typeof part === 'string' && isSecret(name, part)) ? '' : part)),
  ) as object
