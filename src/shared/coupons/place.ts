import type { Coupon } from '@/api/types/goods'

export const hospital = 1
const localShop = 2

/** Which kind of place takes the coupon, in short. */
export const placeOf = ({ platform }: Pick<Coupon, 'platform'>) => ({ [hospital]: '医美', [localShop]: '生美' })[Number(platform?.value)]
