import { ref, shallowRef } from 'vue'
import { getCityList } from '@/api/area'
import { isSameId } from '@/api/same-id'
import type { City, Province } from '@/api/types/accounts'
import type { Id } from '@/api/types/common'
import { readLocation } from './record'

/** Every city of the land in one entry. Its empty code also stands for the stored 0. */
const nationwideEntry: Province = { code: '', name: '全国', child: [{ code: '', name: '全国' }] }

/** The land's cities stay what they are: one answer serves the whole run. */
let known: Province[] | undefined

async function listedProvinces(): Promise<Province[]> {
  const { data: reply } = await getCityList()
  if (!reply.data) throw new Error('No list of cities')
  return reply.data.filter(({ child }) => child)
}

interface Options {
  /** The list begins with an entry for the whole land. */
  nationwide?: boolean
  /** The city that is marked at first, instead of the stored one. */
  code?: Id
}

/** Provinces with their cities, one of which is marked. */
export function useCityList({ nationwide = false, code = readLocation()?.code }: Options = {}) {
  const provinces = shallowRef<Province[]>([])
  const province = shallowRef<Province>()
  const marked = shallowRef<City>()
  const state = ref<'loading' | 'failed' | 'ready'>('loading')

  async function load() {
    state.value = 'loading'
    try {
      known ??= await listedProvinces()
      provinces.value = nationwide ? [nationwideEntry, ...known] : known
      markFirst()
      state.value = 'ready'
    } catch {
      state.value = 'failed'
    }
  }

  function markFirst() {
    if (code === undefined) return
    for (const each of provinces.value) {
      const city = each.child?.findLast((one) => isSameId(one.code || 0, code || 0))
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
