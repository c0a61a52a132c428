import { computed, shallowRef, watch } from 'vue'
import { getAddressList } from '@/api/address'
import type { AddressRecord } from '@/api/types/accounts'
import { useFaults, type Rule } from '@/shared/forms/use-faults'
import { useDraft } from '@/shared/forms/use-draft'
import { useRecord } from '@/shared/loading/use-record'
import { hasText, newAddress } from './address'

/**
 * Whom an order is for, and where: an entry of the address book, or what is typed where the book is empty. Only an
 * entry has an `id`. `rules` say what the order needs of it.
 */
export function useReceiver(rules: readonly Rule<AddressRecord>[]) {
  const receiver = useDraft<AddressRecord>(newAddress)
  const addressList = shallowRef<AddressRecord[]>([])
  const book = useRecord(() => getAddressList(), { once: true })

  const choose = (entry: AddressRecord) => Object.assign(receiver, entry)
  const chooseFirst = () => {
    const first = addressList.value.find(({ is_default }) => Number(is_default) === 1) ?? addressList.value[0]
    if (first) choose(first)
  }
  watch(
    () => book.data,
    (page) => {
      addressList.value = page?.data ?? []
      // What somebody has typed meanwhile stays
      if (!hasText(receiver)) chooseFirst()
    },
  )

  /** For this order only: the address book stays as it is. */
  function takeEdited(brand: AddressRecord) {
    addressList.value = addressList.value.map((entry) => (entry.id === brand.id ? brand : entry))
    choose(brand)
  }

  /** The address book has changed: the choice begins anew. */
  async function renew() {
    await book.load()
    if (book.state === 'ready') chooseFirst()
  }

  return {
    receiver,
    addressList,
    loading: computed(() => book.state === 'loading' && !hasText(receiver)),
    choose,
    takeEdited,
    renew,
    ...useFaults(receiver, rules),
  }
}
