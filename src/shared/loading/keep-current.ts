import { watch } from 'vue'
import { useSession } from '@/store/session'
import { onReturn } from './on-return'

/**
 * For what is told of whoever looks: their follows, likes, favourites, coupons, their balance. Asks anew when somebody
 * else has logged in, and after another page lay over this one: it may have changed there.
 */
export function keepCurrent(load: () => unknown) {
  const session = useSession()
  watch(() => session.userInfo.id, load)
  onReturn(load)
}
