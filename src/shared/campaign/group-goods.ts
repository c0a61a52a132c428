import type { GroupGoods, GroupMember } from '@/api/types/campaign'
import type { Id } from '@/api/types/common'
import { getStorageSync, setStorage } from '@/phone/storage'

export const campaignKind = { groupBuy: 1, flashSale: 2 } as const

/**
 * The campaign goods that is being bought, on its way from page to page: whatever the server said of it, and what the
 * buyer chose. Each page that starts a purchase replaces it whole.
 */
export interface GroupGoodsRecord extends Partial<Omit<GroupGoods, 'id'>> {
  id?: Id
  from?: (typeof campaignKind)[keyof typeof campaignKind]
  /** 0: a new group; else the one that is joined. */
  group_id?: Id
  head_id?: Id
  groupon_member?: GroupMember[]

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

  /** Of a flash sale. */
  name?: string
  image_url?: string
  seckill_price?: string | number
  leftover_price?: string | number
  limited?: number
  btn_text?: string
}

const key = 'groupGoods'

/** Rejects when the phone refuses: the next page would sell what was kept before. */
export const keepGroupGoods = (goods: GroupGoodsRecord) => setStorage(key, goods)

export const storedGroupGoods = (): GroupGoodsRecord => getStorageSync<GroupGoodsRecord>(key) || {}
