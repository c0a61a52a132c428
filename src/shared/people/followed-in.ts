import { computed } from 'vue'
import type { LoadedRecord } from '../loading/use-record'
import type { Followed } from './follow'

/** For a page about somebody who can be followed: whether whoever looks does so, as this field of the page's record says. Their fans are counted along. */
export const followedIn = <Field extends string, Data extends { [name in Field]?: unknown } & { fans?: number }>(record: LoadedRecord<Data>, field: Field) =>
  computed<Followed>({
    get: () => (Number(record.data?.[field] ?? 0) ? 1 : 0),
    set(now) {
      const { data } = record
      if (!data) return
      const before = Number(data[field] ?? 0) ? 1 : 0
      record.data = Object.assign({}, data, { [field]: now }, data.fans !== undefined && { fans: data.fans + now - before })
      // One that is on its way may not know of it yet
      if (record.state === 'loading') void record.load()
    },
  })
