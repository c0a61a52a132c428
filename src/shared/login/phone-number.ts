/** The number in a text as people copy it: "+86 138 0013 8001", or in the wide digits of Chinese keyboards. */
export const phoneNumberIn = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/\D/g, '')
    .replace(/^86(?=1\d{10})/, '')

export const isMobile = (text: string) => /^1[3456789]\d{9}$/.test(text)
