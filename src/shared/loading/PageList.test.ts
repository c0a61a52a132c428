import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, reactive, ref, type App } from 'vue'
import { usePagedList, type PagedList } from './use-paged-list'
import PageList from './PageList.vue'

interface Row {
  id: number
  name?: string
}

const drawn = vi.fn()
/** Remembers that it was opened, as a row pushed aside does. */
const Card = defineComponent({
  props: { row: { type: Object as () => Row, required: true } },
  setup(props) {
    const open = ref(false)
    return () => {
      drawn(props.row.id)
      return h('button', { class: { open: open.value }, onClick: () => (open.value = !open.value) }, props.row.name ?? `${props.row.id}`)
    }
  },
})

let app: App
let list: PagedList<Row>
const place = document.body.appendChild(document.createElement('div'))
const cards = () => [...place.querySelectorAll('button')]
const numbered = (from: number, to: number): Row[] => Array.from({ length: to - from + 1 }, (_, index) => ({ id: from + index }))

beforeEach(() => {
  vi.useFakeTimers()
  list = reactive(usePagedList<{ data: Row[] }>(async () => ({ data: { data: [] }, header: {}, errMsg: '' }), { immediate: false }))
  list.rows = numbered(1, 25)
  list.state = 'end'
  app = createApp(() => h(PageList<Row>, { list }, { default: ({ row }: { row: Row }) => [h(Card, { row })] }))
  app.mount(place)
  // Events that are as old as their listener don't count
  vi.advanceTimersByTime(1)
  drawn.mockClear()
})
afterEach(() => {
  app.unmount()
  vi.useRealTimers()
})

it('leaves an open row open when another one leaves, and draws nothing else again', async () => {
  cards()[11]!.click()
  await nextTick()
  drawn.mockClear()
  list.remove([{ id: 2 }, { id: 11 }])
  await nextTick()
  expect(place.querySelector('.open')?.textContent).toBe('12')
  expect(drawn).not.toHaveBeenCalled()
  expect(cards()).toHaveLength(23)
})

it('draws only what is new or changed', async () => {
  list.rows.push(...numbered(26, 45))
  await nextTick()
  expect(drawn.mock.calls.flat().toSorted()).toEqual(numbered(26, 45).map(({ id }) => id))
  drawn.mockClear()
  list.rows = list.rows.map((row) => (row.id === 30 ? { id: 30, name: '新' } : row))
  await nextTick()
  expect(drawn.mock.calls.flat()).toEqual([30])
  expect(cards()[29]!.textContent).toBe('新')
})

it('ignores a tap right after a row has left, since another one moved under the finger', async () => {
  list.remove([{ id: 1 }])
  await nextTick()
  cards()[0]!.click()
  await nextTick()
  expect(place.querySelector('.open')).toBeNull()
  await vi.advanceTimersByTimeAsync(501)
  cards()[0]!.click()
  await nextTick()
  expect(place.querySelector('.open')?.textContent).toBe('2')
})
