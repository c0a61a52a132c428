import type { GroupGoods, GroupMember } from '@/api/types/campaign'
import type { Id } from '@/api/types/common'
import { getStorageSync, setStorage } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import type { QueryValues } from '@/runtime/query'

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

/** Hands campaign goods on to the next page of the purchase. That one stays closed when the phone keeps nothing: it would sell what was there before. */
export function useGroupGoods() {
  const page = usePage()

  return async (goods: GroupGoodsRecord, path: string, values?: QueryValues) => {
    const kept = await setStorage(key, goods).then(
      () => true,
      () => false,
    )
    if (kept) page.push(path, values)
    else msg('手机存储空间不足，请清理后再试')
  }
}

export const storedGroupGoods = (): GroupGoodsRecord => getStorageSync<GroupGoodsRecord>(key) || {}
