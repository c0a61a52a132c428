import { shallowRef } from 'vue'
import { deviceInfo } from '@/phone/device'
import { askForPosition } from '@/phone/permission'
import { openAppSettings } from '@/phone/settings'
import { confirm } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { locatedCity } from '@/shared/location/locate'
import { readLocation, storeLocation, type LocationRecord } from '@/shared/location/record'
import { oneAtATime } from '@/shared/changes/use-once'

/** All cities are no place to look for a shop nearby. */
const knownPlace = () => {
  const stored = readLocation()
  return stored?.code ? stored : undefined
}

const placeKey = ({ code, longitude, latitude }: Partial<LocationRecord> = {}) => JSON.stringify([code || 0, longitude, latitude])

/** Where a page looks for shops. The phone is located when nobody knows the city; `moved` hears of another place, and whether there was one before. */
export function useShopLocation(moved: (wasKnown: boolean) => void) {
  const page = usePage()
  const currentLocation = shallowRef(knownPlace())
  let running: Promise<void> | undefined

  function take(next: LocationRecord | undefined) {
    if (!next || placeKey(next) === placeKey(currentLocation.value)) return
    const wasKnown = !!currentLocation.value
    currentLocation.value = next
    moved(wasKnown)
  }

  /** Without a position all stays as it was, and the person hears what it is good for. */
  const getLocation = () => (running ??= locate().finally(() => (running = undefined)))

  async function locate() {
    const found = await locatedCity().catch(() => 'unanswered' as const)
    if (found === 'unanswered') return
    // Who has gone on meanwhile doesn't look for a shop any more
    if (!found) return void (page.shown.value && explain())
    storeLocation(found)
    take(found)
  }

  if (!currentLocation.value) void getLocation()

  return {
    getLocation,
    /** Takes up a city that was chosen elsewhere. Answers whether the page has a place now. */
    readStored: () => {
      take(knownPlace())
      return !!currentLocation.value?.code
    },
    /** What the requests tell of it; the city goes with every request by itself. */
    position: () => {
      const { longitude, latitude } = currentLocation.value ?? {}
      return longitude === undefined || longitude === null ? {} : { lng: longitude, lat: latitude }
    },
  }
}

/** Pages that are opened one after the other ask only once. */
const explain = oneAtATime(async () => {
  const agreed = await confirm({ title: '位置获取失败', text: '请打开位置权限，为您推荐周边服务', confirmText: '去设置', cancelText: '' })
  // Android asks again until somebody forbids it for good
  if (agreed && (deviceInfo().platform !== 'android' || (await askForPosition()) === 'blocked')) await openAppSettings()
})
