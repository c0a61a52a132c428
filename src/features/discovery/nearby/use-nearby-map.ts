import { ref, shallowRef } from 'vue'
import { nearby } from '@/api/home'
import type { NearbyCompany } from '@/api/types/home'
import type { Point } from '@/phone/coordinates'
import { currentPosition } from '@/phone/location'
import { msg } from '@/runtime/feedback'
import { isAccepted } from '@/shared/changes/answer'
import { readLocation } from '@/shared/location/record'

/** Where the map opens before any position is known: the land's capital. */
const start: Point = { latitude: 39.909, longitude: 116.39742 }

/** The clinics around the stored position, or else around the phone. */
export function useNearbyMap() {
  const center = shallowRef(start)
  const clinics = shallowRef<NearbyCompany[]>([])
  /** Unknown before the first answer. */
  const total = ref<number>()
  /** Position in the list; a new list leaves it as it is. */
  const chosen = ref(0)
  const state = ref<'locating' | 'lost' | 'loading' | 'failed' | 'ready'>('loading')

  let latest = 0

  async function load() {
    const mine = ++latest
    state.value = 'loading'
    const reply = await nearby({ ...center.value, page: 1, per_page: 30 }).catch(() => undefined)
    if (mine !== latest) return
    if (!reply || !isAccepted(reply.data)) {
      state.value = 'failed'
      return msg(reply?.data.message)
    }
    state.value = 'ready'
    clinics.value = reply.data.data ?? []
    total.value = reply.data.total ?? clinics.value.length
  }

  /** Goes to where the phone is. The position is for this map alone. */
  async function locate() {
    const mine = ++latest
    state.value = 'locating'
    const position = await currentPosition('gcj02').catch((reason: unknown) => void console.warn('No position for the map', reason))
    if (mine !== latest) return
    if (!position) {
      state.value = 'lost'
      return
    }
    center.value = { latitude: position.latitude, longitude: position.longitude }
    await load()
  }

  const stored = readLocation()
  if (stored?.latitude && stored.longitude) {
    center.value = { latitude: stored.latitude, longitude: stored.longitude }
    void load()
  } else void locate()

  return { center, clinics, total, chosen, state, load, locate }
}
