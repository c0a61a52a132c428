/** Longest text that an SMS-code field takes. */
export const codeMaxLength = 5
