import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { toast } from '@/runtime/feedback'
import { PictureRefused, uploadImage } from './upload'
import { usePictureUploads } from './use-picture-uploads'

vi.mock('./upload', async (original) => ({ ...(await original<object>()), uploadImage: vi.fn(), upload: vi.fn() }))

const file = (name: string) => new File([name], name)
const settled = () => new Promise((done) => setTimeout(done))
let offline: boolean

beforeEach(() => {
  offline = false
  vi.mocked(uploadImage).mockImplementation(async (picture) => {
    const { name } = picture as File
    if (name === 'huge') throw new PictureRefused('请上传小于5M的图片')
    if (offline && name === 'b') throw new Error('fail')
    return `upload/${name}.jpg`
  })
})

function grid(max = 9) {
  const paths = ref<string[]>([])
  return { paths, ...effectScope().run(() => usePictureUploads(paths, { max: () => max }))! }
}

it('keeps the order in which pictures were picked, also when one has to be sent again', async () => {
  const { paths, cells, add, retry } = grid(3)
  offline = true
  add(['a', 'b', 'c', 'd'].map(file))
  await settled()
  expect(paths.value).toEqual(['upload/a.jpg', 'upload/c.jpg'])
  offline = false
  retry(cells.value.find(({ failed }) => failed)!)
  await settled()
  expect(paths.value).toEqual(['upload/a.jpg', 'upload/b.jpg', 'upload/c.jpg'])
})

it('leaves out a picture that can never be sent, and says why', async () => {
  const { paths, cells, add } = grid()
  add([file('huge'), file('a')])
  await settled()
  expect(toast.value?.title).toBe('请上传小于5M的图片')
  expect([paths.value, cells.value.length]).toEqual([['upload/a.jpg'], 1])
})
