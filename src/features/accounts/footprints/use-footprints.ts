import { computed, reactive, toRefs } from 'vue'
import { getMyFootmarks } from '@/api/home'
import type { FootmarkPage, Visited } from '@/api/types/home'
import type { Id } from '@/api/types/common'
import { usePagedList, type DrawnList, type PagedList } from '@/shared/loading/use-paged-list'

interface Footprint<Entry> {
  day: string
  entry: Entry
}

export interface Day<Entry> {
  name: string
  entries: Entry[]
}

type Days<Entry> = Record<string, Entry[]>

type FootprintList<Entry> = DrawnList<Day<Entry>> & Pick<PagedList<unknown>, 'restart' | 'reload'>

/** The entries of one page with their days, the latest first, as the server wrote them. */
export function footprintsIn<Entry>(days: Days<Entry> | [] | null | undefined): Footprint<Entry>[] {
  const names = Object.keys(days ?? {})
  // Reading JSON moves days that look like numbers, as "20260520", into rising order
  if (names.every((name) => /^\d+$/.test(name))) names.reverse()
  return names.flatMap((day) => ((days as Days<Entry>)[day] ?? []).map((entry) => ({ day, entry })))
}

/** Entries of one day stand together, whichever pages they came on; days stay in the order in which they came. */
export function byDay<Entry>(footprints: readonly Footprint<Entry>[]): Day<Entry>[] {
  const days = new Map<string, Entry[]>()
  for (const { day, entry } of footprints) {
    const entries = days.get(day)
    if (entries) entries.push(entry)
    else days.set(day, [entry])
  }
  return Array.from(days, ([name, entries]) => ({ name, entries }))
}

/** What the user looked at, a row for each day. `query` is read anew for every page. */
export function useFootprints<Kind extends keyof Visited>(query: () => { type: Kind; log?: Id; lat?: Id }): FootprintList<Visited[Kind]> {
  type Entry = Visited[Kind]
  const list = usePagedList<FootmarkPage<Entry>, Footprint<Entry>>((page) => getMyFootmarks({ ...query(), page, limit: 10 }), {
    rowsOf: ({ data }) => footprintsIn(data?.data),
    rowKey: ({ entry }) => entry.id,
  })
  return reactive({
    ...toRefs(list),
    rows: computed(() => byDay(list.rows as Footprint<Entry>[])),
    rowKey: ({ name }: Day<Entry>) => name,
    drawnBy: () => {},
  }) as FootprintList<Entry>
}
