import { ref, shallowRef, watch } from 'vue'
import type { HttpReply, Paging, Reply } from '@/api/request'
import { hideKeyboard } from '@/phone/keyboard'
import { msg, withLoading } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { answerOf, isAccepted, wordsOf } from '@/shared/changes/answer'

type Found<Row> = Reply<Partial<Paging> & { data?: Row[] }>

/** Finds all rows at once for what somebody typed. Only the answer to the latest search counts. */
export function useFinding<Row>(ask: (search: string) => Promise<HttpReply<Found<Row>>>) {
  const typed = useKept('words', '')
  /** What was searched for last: somebody may be typing the next word already. */
  const sought = useKept('sought words', '')
  const found = shallowRef<Row[]>([])
  /** Whether a search has found nothing. */
  const isMissing = ref(false)
  let newest = 0

  watch(typed, (text) => {
    if (text) return
    newest++
    sought.value = ''
    found.value = []
    isMissing.value = false
  })

  /** Asks again for the same text, for rows that may have changed. */
  async function renew() {
    const mine = ++newest
    const reply = await answerOf(ask(sought.value))
    if (!reply || mine !== newest) return
    if (!isAccepted(reply)) return msg(wordsOf(reply))
    found.value = reply.data?.data ?? []
    isMissing.value = !found.value.length
  }

  if (sought.value) void renew()

  function search() {
    // That was about another text
    isMissing.value = false
    sought.value = typed.value.trim()
    hideKeyboard()
    return withLoading(renew)
  }

  return { typed, found, isMissing, search, renew }
}
