import type { MyCentre } from '@/api/types/accounts'
import type { MemberAds } from '@/api/types/home'
import type { Address } from '@/runtime/pages'

interface Way {
  text: string
  to: Address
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
      { text: '邀请好友', to: ['/pagesA/task-center/invite-friends'] },
      { text: '我的收益', to: ['/pagesA/income/index'] },
    ],
  },
  {
    slot: 'Member_B',
    ways: [
      { text: '立即加入', to: [is_partner === 1 ? '/pagesB/partner/index' : '/pagesB/partner/join'] },
      { text: '我的佣金', to: ['/pagesB/partner/commission-list'] },
    ],
  },
  {
    slot: 'Member_C',
    ways: [
      { text: '兑换商品', to: ['/pagesA/shopping/index'] },
      { text: '赚Dewbit', to: ['/pagesA/task-center/index'] },
    ],
  },
  {
    slot: 'Member_D',
    ways: [
      { text: '上传凭证', to: ['/pagesA/replenish/index'] },
      { text: '返现说明', to: ['/pagesA/replenish/user-attention'] },
    ],
  },
]
