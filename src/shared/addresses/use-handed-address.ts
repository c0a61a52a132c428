import { computed } from 'vue'
import { useSession } from '@/store/session'
import { newAddress, readAddress } from './address'

/** The address that the page below handed over as text. Somebody else who logs in here begins a new one. */
export function useHandedAddress(item: string | undefined) {
  const session = useSession()
  let opener = session.userInfo.id
  return computed(() => {
    opener ??= session.userInfo.id
    return opener === session.userInfo.id ? readAddress(item) : newAddress()
  })
}
