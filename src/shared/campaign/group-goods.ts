import type { FlashSaleGoods, GroupGoods, GroupMember } from '@/api/types/campaign'
import type { Id } from '@/api/types/common'

export const campaignKind = { groupBuy: 1, flashSale: 2 } as const

/**
 * The campaign goods that is being bought, on its way from page to page: whatever the server said of it, and what the
 * buyer chose. It is `groupGoods` in what the next page is opened with.
 */
export interface GroupGoodsRecord extends Partial<GroupGoods>, Partial<FlashSaleGoods> {
  from?: (typeof campaignKind)[keyof typeof campaignKind]
  /** 0: a new group; else the one that is joined. */
  group_id?: Id
  head_id?: Id
  groupon_member?: GroupMember[]
  /** How the group stands, for who comes from the list of purchases. */
  groups_status?: number

  /** The buyer. */
  groupName?: string
  groupPhone?: string
  groupAddress?: string

  /** Where a clinic's group buy is sent to. */
  province_code?: Id
  city_code?: Id
  district_code?: Id
  addressDetail?: string
  receiver_id?: Id
}
