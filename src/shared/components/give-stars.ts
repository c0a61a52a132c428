/** By half stars, from 0.5. */
export const verdicts = ['很不满意', '很不满意', '不满意', '不满意', '满意', '满意', '很满意', '很满意', '非常满意', '非常满意']

/**
 * The score after a tap on one of five stars, counted from 1. An empty star becomes half, then full. Another tap on the
 * last full one makes it half again, or empty where people may leave a row without a score.
 */
export function scoreAfterTap(score: number, star: number, clearable: boolean): number {
  if (score < star - 0.5) return star - 0.5
  if (score === star) return clearable ? star - 1 : star - 0.5
  return star
}
