/*
 * Serves a member's delivery addresses: the list, one endpoint that both adds and edits, the
 * choice of the default, and deletion. Records are looked up by the signed-in user together with
 * the address id, so a foreign id is answered like an unknown one. Fields are cut to length and
 * checked before the address book is touched.
 */
import type { AddressRecord } from '@/api/types/accounts'
import { areaList } from '@vant/area-data'
import { get, post, signedIn } from '../frame/endpoints'
import type { Reply } from '@/api/types/reply'
import type { Params, Read } from '../frame/params'
import { ok, pagedInside, pageOf, refuse } from '../frame/reply'
import { addressBook, addressesOf, addressOf, makeDefault } from '../records/addresses'

const most = 20
const done: Reply = ok(null, { message: '操作成功' })

const fieldsOf = (params: Params<keyof AddressRecord>) =>
  ({
    receiver_name: params.text('receiver_name').slice(0, 30),
    receiver_mobile: params.text('receiver_mobile').slice(0, 20),
    province_code: params.text('province_code'),
    city_code: params.text('city_code'),
    district_code: params.text('district_code'),
    region: params.text('region').slice(0, 100),
    address: params.text('address').slice(0, 200),
  }) satisfies Read<Omit<AddressRecord, 'id' | 'is_default'>>

/**
 * Returns the words for the first fault found, or an empty string if there is none.
 */
function faultIn({ receiver_name, receiver_mobile, district_code, region, address }: ReturnType<typeof fieldsOf>): string {
  if (!receiver_name) return '请填写收货人'
  // At least five digits and nothing else: 12345 passes, 1234 and +12345 do not.
  if (!/^\d{5,}$/.test(receiver_mobile)) return '手机号码格式有误'
  if (!region || !areaList.county_list[district_code]) return '请选择所在地区'
  return address ? '' : '请填写详细地址'
}

export const addresses = [
  get(
    '/receivers',
    signedIn(({ world, userId, params }) => pagedInside(pageOf(addressesOf(world, userId), params, most))),
  ),

  post(
    '/receiver/set',
    signedIn(({ world, userId, params }) => {
      const fields = fieldsOf(params)
      const fault = faultIn(fields)
      if (fault) return refuse(fault)

      // Decides between editing and adding. An id that is sent but not found among the member's
      // addresses is refused instead of becoming a new address.
      const known = addressOf(world, userId, params.number('id'))
      if (params.text('id') && !known) return refuse('地址不存在')
      const records = addressBook(world)
      // The limit concerns adding alone: with 20 addresses stored, each can still be edited, but a
      // 21st is refused.
      if (!known && addressesOf(world, userId).length >= most) return refuse(`最多保存${most}个收货地址`)

      // Editing writes into the stored record, which keeps its id and place. A new record raises
      // lastId first and has to be pushed afterwards.
      const address = Object.assign(known ?? { id: ++records.lastId, user_id: userId, is_default: 0 }, fields)
      if (!known) records.all.push(address)
      if (params.number('is_default')) makeDefault(world, address)
      else address.is_default = 0
      return ok(null, { message: '保存成功' })
    }),
  ),

  post(
    '/receiver/default',
    signedIn(({ world, userId, params }) => {
      const address = addressOf(world, userId, params.number('id'))
      if (!address) return refuse('地址不存在')
      makeDefault(world, address)
      return done
    }),
  ),

  post(
    '/receiver/del',
    signedIn(({ world, userId, params }) => {
      const address = addressOf(world, userId, params.number('id'))
      if (!address) return refuse('地址不存在')
      if (address.is_default) return refuse('默认地址无法删除')
      const records = addressBook(world)
      // Compares by reference, so address has to be the stored object itself and not a copy.
      records.all = records.all.filter((other) => other !== address)
      return done
    }),
  ),
]
