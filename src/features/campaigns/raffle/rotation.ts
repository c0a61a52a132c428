/**
 * How far the wheel has turned clockwise, in turns, when the middle of sector `index` of `count` stands at the top after
 * so many spins. Each spin adds `ringCount` whole turns, so that the wheel never goes back.
 */
export const turnsAfter = (spins: number, index: number, count: number, ringCount: number) => spins * ringCount + 1 - (index + 0.5) / count
