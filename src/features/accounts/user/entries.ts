import type { MyCentre } from '@/api/types/accounts'
import type { Address } from '@/runtime/pages'

export interface Entry {
  icon: string
  title: string
  to: Address
  badge?: number
}

export const shortcuts: Entry[] = [
  { icon: 'feet', title: '足迹', to: ['/pagesB/footmark/footmark'] },
  { icon: 'star', title: '收藏', to: ['/pages/user/goods-favorite'] },
  { icon: 'heart', title: '喜欢', to: ['/pagesB/like/like'] },
  { icon: 'coupon', title: '优惠券', to: ['/pagesC/my-coupon/index'] },
]

const atMost99 = (count = 0) => Math.min(count, 99)

export const orderEntries = ({ unpaid, unused, not_diary, not_refund }: Partial<MyCentre>): Entry[] => [
  { icon: 'wallet', title: '待付款', to: ['/pages/order/order', { state: 1 }], badge: atMost99(unpaid) },
  { icon: 'ticket', title: '待使用', to: ['/pages/order/order', { state: 2 }], badge: atMost99(unused) },
  { icon: 'diary', title: '待写日记', to: ['/pagesA/news-detail/create-dairy'], badge: not_diary },
  { icon: 'refund', title: '退款', to: ['/pages/order/drawback_order'], badge: atMost99(not_refund) },
]

export const campaignEntries = ({ life_beauty_user }: Partial<MyCentre>): Entry[] => [
  { icon: 'group', title: '团购', to: ['/pagesA/goods-seckill/my-group'] },
  { icon: 'flash', title: '秒杀', to: ['/pagesA/goods-seckill/my-seckill'] },
  { icon: 'tag', title: '砍价', to: ['/pagesB/bargain/bargain'] },
  { icon: 'gift', title: '抽奖', to: ['/pagesB/raffle/bargain'] },
  ...(life_beauty_user === 1 ? [{ icon: 'shop', title: '我的店铺', to: ['/pagesC/shop/index'] } satisfies Entry] : []),
]
