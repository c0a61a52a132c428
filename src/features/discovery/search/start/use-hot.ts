import { keywordsClick, keywordsList, newHotSearch } from '@/api/search-keyword'
import type { Decimal, Id } from '@/api/types/common'
import type { HotSearches, HotWord } from '@/api/types/home'
import { msg } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { answerOf, isAccepted, wordsOf } from '@/shared/changes/answer'
import { oneAtATime } from '@/shared/changes/use-once'
import { useRecord } from '@/shared/loading/use-record'

export type HotPage = '/pages/wiki/wiki-detail' | '/pagesB/hospital/index' | '/pagesB/doctor/index'

export interface HotEntry {
  /** Of what its page shows: a row may have an id of its own. */
  id: Id
  name: string
  /** 1 new, 2 recommended, 3 hot. */
  virtue: number
  logo?: string
  avatar?: string
  star?: Decimal
}

export interface HotList {
  title: string
  /** What a tap opens. */
  page: HotPage
  entries: HotEntry[]
}

/** The lists that have something to show. */
export function hotLists({ project = [], company = [], doctor = [] }: HotSearches): HotList[] {
  const lists: HotList[] = [
    { title: '项目热搜', page: '/pages/wiki/wiki-detail', entries: project.map((entry) => ({ ...entry, id: entry.project_id })) },
    { title: '机构热搜', page: '/pagesB/hospital/index', entries: company.map((entry) => ({ ...entry, id: entry.company_id })) },
    { title: '医生热搜', page: '/pagesB/doctor/index', entries: doctor.map((entry) => ({ ...entry, id: entry.doctor_id })) },
  ]
  return lists.filter(({ entries }) => entries.length)
}

/** What others search for. Each part stands alone: one that can't be had does not hold up the other. */
export function useHot() {
  const page = usePage()

  /** The server counts the tap first; then the word leads to a page, never to a search. */
  const openWord = oneAtATime(async ({ id, skip_url, title }: HotWord) => {
    const reply = await answerOf(keywordsClick({ keyword_id: id }))
    if (!reply) return
    if (isAccepted(reply)) page.pushLink(skip_url, title)
    else msg(wordsOf(reply))
  })

  return { words: useRecord(keywordsList, { once: true }), hot: useRecord(newHotSearch, { once: true }), openWord }
}
