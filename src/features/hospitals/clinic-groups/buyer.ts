import type { AddressRecord } from '@/api/types/accounts'
import type { GroupGoodsRecord } from '@/shared/campaign/group-goods'
import type { Rule } from '@/shared/forms/use-faults'
import { isMobile } from '@/shared/login/phone-number'

export const buyerRules: readonly Rule<AddressRecord>[] = [
  ['receiver_name', '请填写姓名'],
  ['receiver_mobile', '手机号不能为空'],
  ['receiver_mobile', '手机号格式有误', ({ receiver_mobile }) => !isMobile(receiver_mobile)],
  ['region', '请选择地区', ({ province_code }) => !province_code],
  ['address', '请填写详细地址'],
]

/** What the order keeps of the buyer. An address that was typed has no number. */
export const buyerFields = ({ id, receiver_name, receiver_mobile, province_code, city_code, district_code, address }: AddressRecord): GroupGoodsRecord => ({
  groupName: receiver_name,
  groupPhone: receiver_mobile,
  groupAddress: '',
  province_code,
  city_code,
  district_code,
  addressDetail: address,
  receiver_id: id,
})
