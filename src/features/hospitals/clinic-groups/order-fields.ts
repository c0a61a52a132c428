import type { Sends } from '@/api/contract'
import { campaignKind, type GroupGoodsRecord } from '@/shared/campaign/group-goods'
import { campaignPayment, type PayType } from '@/shared/payment/use-payment'

/** What the server wants to know of an order. For a new group it takes a few fields more. */
export function orderFields(goods: GroupGoodsRecord, type: PayType, joins: boolean): Sends<'POST /company/group_order'> {
  const { from, id, group_id, receiver_id = '' } = goods
  return {
    from,
    id,
    name: goods.groupName,
    mobile: goods.groupPhone,
    city: goods.groupAddress,
    pay_type: campaignPayment.typeOf(type),
    receiver_id: joins ? receiver_id : receiver_id || 0,
    province_id: goods.province_code,
    city_id: goods.city_code,
    area_id: goods.district_code,
    address: goods.addressDetail,
    ...(from === campaignKind.groupBuy && { group_id }),
    ...(!joins && { head_id: 0, ...(type === 2 && { uid: '' }) }),
  }
}
