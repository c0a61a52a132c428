/** Why somebody can't have a goods that is kept for new people's first purchase, by the server's codes. */
export interface Refusal {
  title: string
  text: string
  /** An order would open the way. */
  toOrder?: boolean
}

const forNewcomers = { title: '抱歉无法兑换', text: '本品为平台首次消费新用户的专属特权商品' }

export const refusals: Record<number, Refusal | undefined> = {
  211: { ...forNewcomers, toOrder: true },
  212: { title: '您的兑换特权已使用过啦', text: '本福利仅限领取一次' },
  213: forNewcomers,
}

export const notEnough = 214
