import { ref, shallowRef } from 'vue'
import { isSameId } from '@/api/same-id'
import { push } from '@/runtime/navigation'
import { onShow, usePage } from '@/runtime/page'
import { locate } from './locate'
import { readLocation, shortenName, type LocationRecord } from './record'

interface Options {
  /** The title-bar button that names the city. */
  button?: number
  /** Runs for the first city and whenever its code differs from the one before. */
  onCityChange?: (location: LocationRecord) => void
}

/** The city of a page, read again whenever the page shows. Without one the phone is located. */
export function useLocation({ button = 0, onCityChange }: Options = {}) {
  const page = usePage()
  const location = shallowRef<LocationRecord>()
  const locating = ref(false)

  function take(next: LocationRecord) {
    const former = location.value
    locating.value = false
    location.value = next
    page.setButton(button, { text: next.name })
    if (!isSameId(former?.code, next.code)) onCityChange?.(next)
  }

  async function read() {
    const stored = readLocation()
    if (stored) return take({ ...stored, name: shortenName(stored.name) })
    locating.value = true
    const found = await locate()
    // Nobody waits for it any more when a city was chosen by hand
    if (locating.value) take(found)
  }
  onShow(read)

  /** `read` locates the phone again while no city is known, as after a start without a server. */
  return { location, locating, read }
}

export const openCityList = () => push('/pages/area/index')
