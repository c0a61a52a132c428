import type { MyCentre } from '@/api/types/accounts'
import type { MemberAds } from '@/api/types/home'

interface Way {
  text: string
  path: string
}

export interface Channel {
  slot: keyof MemberAds
  ways: [Way, Way]
}

/** Where the blocks of the member channel lead. Their texts and pictures come from the company. */
export const channelsFor = ({ is_partner }: Partial<MyCentre>): Channel[] => [
  {
    slot: 'Member_A',
    ways: [
      { text: '邀请好友', path: '/pagesA/task-center/invite-friends' },
      { text: '我的收益', path: '/pagesA/income/index' },
    ],
  },
  {
    slot: 'Member_B',
    ways: [
      { text: '立即加入', path: is_partner === 1 ? '/pagesB/partner/index' : '/pagesB/partner/join' },
      { text: '我的佣金', path: '/pagesB/partner/commission-list' },
    ],
  },
  {
    slot: 'Member_C',
    ways: [
      { text: '兑换商品', path: '/pagesA/shopping/index' },
      { text: '赚Dewbit', path: '/pagesA/task-center/index' },
    ],
  },
  {
    slot: 'Member_D',
    ways: [
      { text: '上传凭证', path: '/pagesA/replenish/index' },
      { text: '返现说明', path: '/pagesA/replenish/user-attention' },
    ],
  },
]
