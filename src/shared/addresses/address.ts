import type { AddressRecord } from '@/api/types/accounts'
import type { Rule } from '@/shared/forms/use-faults'

/** What the form edits, and sends with the app's mark as `from_id`. */
export type AddressDraft = AddressRecord & { from_id: 3 }

export const newAddress = (): AddressDraft => ({
  id: '',
  receiver_name: '',
  receiver_mobile: '',
  province_code: '',
  city_code: '',
  district_code: '',
  region: '',
  address: '',
  is_default: 0,
  from_id: 3,
})

/** For the form: the entry that is to be changed, or a new one. */
export function draftOf(given?: Partial<AddressRecord>): AddressDraft {
  const { from_id, ...blank } = newAddress()
  const fields = Object.keys(blank) as (keyof typeof blank)[]
  return {
    ...blank,
    ...Object.fromEntries(fields.map((field) => [field, given?.[field] ?? blank[field]])),
    from_id,
    is_default: Number(given?.is_default) ? 1 : 0,
  }
}

/** Chinese and related characters without their punctuation. */
const chineseName = /^(?:(?![\u3000-\u303F])[\u2E80-\uFE4F])+$/

export const addressRules: Rule<AddressDraft>[] = [
  ['receiver_name', '请填写姓名'],
  ['receiver_name', '请填写正确的收货人，不包含特殊符号', ({ receiver_name }) => !chineseName.test(receiver_name)],
  ['receiver_mobile', '请填写手机号码'],
  ['region', '请选择省、市、区、街道'],
  ['address', '请填写正确的详细地址'],
]

const written = ['receiver_name', 'receiver_mobile', 'region', 'address'] as const

export const isSame = (one: AddressRecord, other: AddressRecord) => written.every((field) => one[field].trim() === other[field].trim())

export const hasText = ({ receiver_name, receiver_mobile, region, address }: AddressRecord) => Boolean(receiver_name || receiver_mobile || region || address)
