import { computed, ref, watch, type Ref } from 'vue'
import { msg } from '@/runtime/feedback'
import { MiB } from './upload'
import { useSendings, type Sending } from './use-sendings'

interface Cell {
  key: number
  /** Set once the server has the picture. */
  path?: string
  /** Set for what was picked here. */
  sending?: Sending
}

interface Limits {
  max: () => number
  /** Files go as they are, up to this size. */
  megabytes?: () => number | undefined
}

let lastKey = 0

/** The pictures of a form. They keep the order in which they were picked. */
export function usePictureUploads(paths: Ref<string[]>, { max, megabytes = () => undefined }: Limits) {
  const { send, retry, forget, busy } = useSendings({ isWhole: () => !!megabytes() })
  const cells = ref<Cell[]>([])
  const sent = () => cells.value.flatMap(({ path }) => path ?? [])

  function replace(now: Cell[]) {
    const left = new Set(now.map(({ key }) => key))
    for (const { key, sending } of cells.value) if (sending && !left.has(key)) forget(sending)
    cells.value = now
  }

  watch(
    paths,
    (given) => {
      if (given.join() !== sent().join()) replace(given.map((path) => ({ key: ++lastKey, path })))
    },
    { immediate: true },
  )

  function add(files: File[]) {
    const most = megabytes()
    const small = most ? files.filter(({ size }) => size <= most * MiB) : files
    if (small.length < files.length) msg(`图片大小不能超过${most}M`)
    // Others take the place of those that can't be sent
    replace(cells.value.filter(({ sending }) => sending?.state !== 'refused'))
    for (const file of small.slice(0, max() - cells.value.length)) {
      cells.value.push({ key: ++lastKey })
      const cell = cells.value.at(-1)!
      cell.sending = send(file, (path) => {
        cell.path = path
        paths.value = sent()
      })
    }
  }

  return {
    cells,
    /** How many more fit. */
    room: computed(() => max() - cells.value.filter(({ sending }) => sending?.state !== 'refused').length),
    add,
    remove(cell: Cell) {
      replace(cells.value.filter(({ key }) => key !== cell.key))
      paths.value = sent()
    },
    clear: () => replace([]),
    retry,
    busy,
  }
}

export type PictureUploads = ReturnType<typeof usePictureUploads>
