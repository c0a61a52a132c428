import { ref, shallowRef } from 'vue'
import { associativeSearch } from '@/api/search-suggestion'
import { currentCity, readLocation } from '@/shared/location/record'
import { mixSuggestions, type Suggestion } from './suggestions'

/** What somebody may mean while he types. */
export function useSuggestions() {
  const open = ref(false)
  const rows = shallowRef<Suggestion[]>([])
  let typed = ''

  /** Only the reply to the latest text counts, also when an earlier one comes after it. */
  async function suggest(text: string) {
    typed = text
    open.value = text !== ''
    if (!text) {
      rows.value = []
      return
    }
    const { latitude, longitude } = readLocation() ?? {}
    const position = latitude && longitude ? { latitude, longitude } : {}
    const reply = await associativeSearch({ keyword: text, type: 'company,goods,doctor,project', city_id: currentCity().code, ...position }).catch(
      () => undefined,
    )
    const mixed = mixSuggestions(reply?.data.data)
    if (typed === text && mixed) rows.value = mixed
  }

  return { open, rows, suggest, close: () => (open.value = false) }
}
