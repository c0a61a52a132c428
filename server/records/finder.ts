/** Tells which texts hold every word that somebody typed, whatever their order. No words: all of them. */
export function finder(typed: string) {
  const words = typed.toLowerCase().split(/\s+/).filter(Boolean)
  return (...texts: (string | undefined)[]) => {
    const text = texts.join('\n').toLowerCase()
    return words.every((word) => text.includes(word))
  }
}
