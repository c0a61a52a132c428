/** Where the mark of each part of the body lies on the figure, in 1/750 of the app's width. All are centred. */
const places: Partial<Record<string, { top: number; width: number; height: number }>> = {
  4: { top: 200, width: 150, height: 80 },
  5: { top: 144, width: 164, height: 62 },
  6: { top: 180, width: 56, height: 52 },
  7: { top: 200, width: 150, height: 80 },
  9: { top: 240, width: 144, height: 80 },
  10: { top: 166, width: 140, height: 52 },
  11: { top: 314, width: 132, height: 76 },
  12: { top: 394, width: 152, height: 96 },
  13: { top: 420, width: 168, height: 100 },
  15: { top: 56, width: 192, height: 76 },
  17: { top: 224, width: 86, height: 42 },
}

/** A part that the app doesn't know yet is marked in the middle. */
const middle = { top: 206, width: 150, height: 120 }

export function markStyle(id: number | string) {
  const { top, width, height } = places[id] ?? middle
  return { '--top': top, '--width': width, '--height': height }
}
