/** The faces of the emoji panel: first to last of each range. */
const ranges = [
  [0x1f60a, 0x1f60f],
  [0x1f61a, 0x1f61f],
  [0x1f62a, 0x1f62f],
  [0x1f600, 0x1f609],
  [0x1f610, 0x1f619],
  [0x1f620, 0x1f629],
  [0x1f630, 0x1f637],
] as const

export const unicodeList = ranges.flatMap(([first, last]) => Array.from({ length: last - first + 1 }, (_, index) => String.fromCodePoint(first + index)))
