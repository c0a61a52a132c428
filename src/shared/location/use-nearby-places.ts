import { shallowRef } from 'vue'
import { currentPosition, nearbyPlaces, type Place } from '@/phone/location'
import { alert } from '@/runtime/feedback'

/** Places around the phone, to take an address from. None when it may not say where it is. */
export function useNearbyPlaces() {
  const places = shallowRef<Place[]>([])

  async function search() {
    const position = await currentPosition('gcj02').catch(() => undefined)
    if (!position) return
    try {
      places.value = await nearbyPlaces(position)
    } catch (reason) {
      await alert({ text: `获取定位位置信息失败：${reason instanceof Error ? reason.message : ''}` })
    }
  }

  void search()
  return places
}
