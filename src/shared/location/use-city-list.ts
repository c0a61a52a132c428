import { ref, shallowRef } from 'vue'
import { getCityList } from '@/api/area'
import type { City, Province } from '@/api/types/accounts'
import { readLocation } from './record'

/** Every city of the land in one entry. Its empty code also stands for the stored 0. */
const nationwideEntry: Province = { code: '', name: '全国', child: [{ code: '', name: '全国' }] }

/** Provinces with their cities, and the one city that is marked: at first the stored one. */
export function useCityList({ nationwide = false } = {}) {
  const provinces = shallowRef<Province[]>([])
  const province = shallowRef<Province>()
  const marked = shallowRef<City>()
  const state = ref<'loading' | 'failed' | 'ready'>('loading')

  async function load() {
    state.value = 'loading'
    try {
      const { data: reply } = await getCityList()
      const listed = (reply.data ?? []).filter(({ child }) => child)
      provinces.value = nationwide ? [nationwideEntry, ...listed] : listed
      markStored()
      state.value = 'ready'
    } catch {
      state.value = 'failed'
    }
  }

  function markStored() {
    const stored = readLocation()
    if (!stored) return
    const code = Number(stored.code)
    for (const each of provinces.value) {
      const city = each.child?.findLast((one) => Number(one.code) === code)
      if (city) [province.value, marked.value] = [each, city]
    }
  }

  /** Marks the city, or takes the mark off the marked one. Answers whether it is marked now. */
  function toggle(city: City): boolean {
    const again = marked.value !== undefined && marked.value.id === city.id
    marked.value = again ? undefined : city
    return !again
  }

  void load()
  return { provinces, province, marked, state, load, toggle }
}
