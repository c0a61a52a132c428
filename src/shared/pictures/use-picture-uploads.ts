import { computed, onScopeDispose, ref, watch, type Ref } from 'vue'
import { msg } from '@/runtime/feedback'
import { MiB, PictureRefused, upload, uploadImage } from './upload'

interface Cell {
  key: number
  /** Set once the server has the picture. */
  path?: string
  file?: File
  /** What is shown: the phone's own file, until the form is opened again. */
  preview: string
  failed?: boolean
}

interface Limits {
  max: () => number
  /** Files go as they are, up to this size. */
  megabytes?: () => number | undefined
}

let lastKey = 0

/** The pictures of a form. They are sent one by one and keep the order in which they were picked. */
export function usePictureUploads(paths: Ref<string[]>, { max, megabytes = () => undefined }: Limits) {
  const cells = ref<Cell[]>([])
  const previews: string[] = []
  const sent = () => cells.value.flatMap(({ path }) => path ?? [])

  watch(
    paths,
    (given) => {
      if (given.join() !== sent().join()) cells.value = given.map((path) => ({ key: ++lastKey, path, preview: path }))
    },
    { immediate: true },
  )

  const next = () => cells.value.find(({ path, failed }) => !path && !failed)
  let sending = false
  async function sendAll() {
    if (sending) return
    sending = true
    for (let cell = next(); cell; cell = next()) {
      try {
        const path = await (megabytes() ? upload(cell.file!) : uploadImage(cell.file!))
        cell.path = path
        paths.value = sent()
      } catch (reason) {
        cell.failed = true
        // A picture that was taken away meanwhile is nobody's loss
        if (!cells.value.includes(cell)) continue
        const isUnfit = reason instanceof PictureRefused
        msg(isUnfit ? reason.message : '上传失败，请重试')
        if (isUnfit) remove(cell)
      }
    }
    sending = false
  }

  function add(files: File[]) {
    const most = megabytes()
    const small = most ? files.filter(({ size }) => size <= most * MiB) : files
    if (small.length < files.length) msg(`图片大小不能超过${most}M`)
    for (const file of small.slice(0, max() - cells.value.length)) {
      const preview = URL.createObjectURL(file)
      previews.push(preview)
      cells.value.push({ key: ++lastKey, file, preview })
    }
    void sendAll()
  }

  function remove(cell: Cell) {
    cells.value = cells.value.filter(({ key }) => key !== cell.key)
    paths.value = sent()
  }

  function retry(cell: Cell) {
    cell.failed = false
    void sendAll()
  }

  onScopeDispose(() => previews.forEach((preview) => URL.revokeObjectURL(preview)))

  return { cells, add, remove, retry, busy: computed(() => cells.value.some(({ path }) => !path)) }
}
