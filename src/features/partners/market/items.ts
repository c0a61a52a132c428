import type { MarketItem } from '@/api/types/partner'

/** What nobody has finished yet is left out: treatments without their line for clients, posts and doctors without a title. */
export const isFinished = ({ title, prefix }: MarketItem, type: number) => !!(type === 1 ? prefix : title)

/** The mean of a doctor's four scores. */
export const meanScore = ({ star, effect, major, service }: MarketItem) =>
  [star, effect, major, service].reduce<number>((sum, score) => sum + (Number(score) || 0), 0) / 4
