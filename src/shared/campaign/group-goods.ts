import { computed } from 'vue'
import type { FlashSaleGoods, GroupGoods, GroupMember } from '@/api/types/campaign'
import type { Id } from '@/api/types/common'
import { getStorageSync, setStorage } from '@/phone/storage'
import { usePage } from '@/runtime/page'
import type { Address } from '@/runtime/pages'
import { useSession } from '@/store/session'

export const campaignKind = { groupBuy: 1, flashSale: 2 } as const

/**
 * The campaign goods that is being bought, on its way from page to page: whatever the server said of it, and what the
 * buyer chose. Each page that starts a purchase replaces it whole.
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
  /** Who was logged in. A guest's purchase becomes that of whoever logs in. */
  buyer_id?: Id

  /** Where a clinic's group buy is sent to. */
  province_code?: Id
  city_code?: Id
  district_code?: Id
  addressDetail?: string
  receiver_id?: Id
}

const key = 'groupGoods'

/** For the result of a purchase, which may come while somebody chooses other goods. What the phone refuses to keep lasts as long as the app runs. */
export const keepGroupGoods = (goods: GroupGoodsRecord) => void setStorage(key, goods).catch(() => {})

/** Hands campaign goods on to the next page of the purchase. */
export function useGroupGoods() {
  const page = usePage()
  const session = useSession()

  return (goods: GroupGoodsRecord, ...address: Address) => {
    keepGroupGoods({ ...goods, buyer_id: session.userInfo.id })
    page.push(...address)
  }
}

/** What the page before handed on. It is empty for anybody else than who chose it, also when somebody else logs in on the page. */
export function useStoredGoods() {
  const session = useSession()
  const goods: GroupGoodsRecord = getStorageSync(key) || {}
  const isMine = () => !goods.buyer_id || !session.userInfo.id || goods.buyer_id === session.userInfo.id
  return computed((): GroupGoodsRecord => (isMine() ? goods : {}))
}
