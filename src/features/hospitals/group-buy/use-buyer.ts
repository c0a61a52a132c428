import { computed, shallowRef, watch } from 'vue'
import { getAddressList } from '@/api/address'
import type { AddressRecord } from '@/api/types/accounts'
import { hasText, newAddress } from '@/shared/addresses/address'
import type { GroupGoodsRecord } from '@/shared/campaign/group-goods'
import type { Rule } from '@/shared/forms/use-faults'
import { useFaults } from '@/shared/forms/use-faults'
import { isMobile } from '@/shared/login/phone-number'
import { useDraft } from '@/shared/use-draft'
import { useRecord } from '@/shared/use-record'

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

/** Who comes, and where from: an entry of the address book, or what is typed where the book is empty. */
export function useBuyer() {
  const buyer = useDraft<AddressRecord>(newAddress)
  const addressList = shallowRef<AddressRecord[]>([])
  const book = useRecord(() => getAddressList())

  const choose = (entry: AddressRecord) => Object.assign(buyer, entry)
  watch(
    () => book.data,
    (page) => {
      addressList.value = page?.data ?? []
      const first = addressList.value.find(({ is_default }) => Number(is_default) === 1) ?? addressList.value[0]
      if (first && !hasText(buyer)) choose(first)
    },
  )

  /** For this order only: the address book stays as it is. */
  function takeEdited(brand: AddressRecord) {
    addressList.value = addressList.value.map((entry) => (entry.id === brand.id ? brand : entry))
    choose(brand)
  }

  return { buyer, addressList, loading: computed(() => book.state === 'loading' && !hasText(buyer)), choose, takeEdited, ...useFaults(buyer, buyerRules) }
}
