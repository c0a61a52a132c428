/** A text in pieces of at most `longest` characters, which end with a line, else with a sentence, where there is one. */
export function paragraphsOf(text: string, longest: number): string[] {
  const pieces: string[] = []
  let rest = text.trim()
  while (rest.length > longest) {
    const room = rest.slice(0, longest + 1)
    const end = room.lastIndexOf('\n') > 0 ? room.lastIndexOf('\n') : sentencesEnd(room.slice(0, longest)) || wholeCharacters(room, longest)
    pieces.push(rest.slice(0, end).trimEnd())
    rest = rest.slice(end).trimStart()
  }
  return [...pieces, rest]
}

function sentencesEnd(text: string): number {
  const last = Array.from(text.matchAll(/[。！？!?…；]+[”』」]*/g)).at(-1)
  return last ? last.index + last[0].length : 0
}

/** An emoji takes two places, and is not cut in half. */
const wholeCharacters = (text: string, longest: number) => (/[\uD800-\uDBFF]/.test(text[longest - 1]!) ? longest - 1 : longest)
