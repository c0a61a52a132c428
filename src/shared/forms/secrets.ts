/** Fields that are secret in every form, also where it forgot to say so. */
const soundsSecret = /pass|pwd|token|secret|captcha|verify|cache_?key|cvv|id_number|^code$/i
/** As long as the number of a card, or of somebody's identity card. */
const looksSecret = /^(\d[ -]?){14,}[\dx]$/i

/** A copy of what was typed that may stand in the browser's storage. */
export const withoutSecrets = (value: object, secrets: readonly string[] = []): object =>
  JSON.parse(
    JSON.stringify(value, (name, part: unknown) =>
      secrets.includes(name) || soundsSecret.test(name) || (typeof part === 'string' && looksSecret.test(part)) ? '' : part,
    ),
  ) as object
