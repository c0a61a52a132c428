import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, reactive } from 'vue'
import type { ContentBlock } from '@/api/types/content'
import { toast } from '@/runtime/feedback'
import { PictureRefused, upload } from '@/shared/pictures/upload'
import { useBlockPictures } from './use-block-pictures'

vi.mock('@/shared/pictures/upload', async (original) => ({ ...(await original<object>()), compressImage: async (file: Blob) => file, upload: vi.fn() }))

const file = (name: string) => new File([name], name)
const settled = () => new Promise((done) => setTimeout(done))
let arrive: Record<string, { resolve: (path: string) => void; reject: (reason: Error) => void }>
beforeEach(() => {
  arrive = {}
  vi.mocked(upload).mockImplementation((picture) => new Promise((resolve, reject) => (arrive[(picture as File).name] = { resolve, reject })))
})

const editor = (...values: string[]) => ({
  ...effectScope().run(() => useBlockPictures())!,
  blocks: reactive<ContentBlock[]>(values.map((value) => ({ type: 'image', value }))),
})

it('brings each picture to the block it was picked for, wherever that has moved', async () => {
  const { blocks, send, busy } = editor('', '')
  const [first, second] = [blocks[0]!, blocks[1]!]
  send(first, file('a'))
  send(second, file('b'))
  send(first, file('c'))
  blocks.reverse()
  for (const name of ['b', 'c']) {
    await settled()
    arrive[name]!.resolve(`${name}.jpg`)
  }
  await settled()
  expect(blocks.map(({ value }) => value)).toEqual(['b.jpg', 'c.jpg'])
  expect(busy.value).toBe(false)
})

it('keeps a picture that failed until it is sent again', async () => {
  const { blocks, send, retry, unsentOf, busy } = editor('')
  send(blocks[0]!, file('a'))
  await settled()
  arrive.a!.reject(new Error('fail'))
  await settled()
  expect([unsentOf(blocks[0]!)?.state, busy.value]).toEqual(['failed', true])
  retry(unsentOf(blocks[0]!)!)
  await settled()
  arrive.a!.resolve('a.jpg')
  await settled()
  expect([blocks[0]!.value, busy.value]).toEqual(['a.jpg', false])
})

it('leaves a picture in its place when the other one can’t be sent', async () => {
  const { blocks, send, previewOf, busy } = editor('old.jpg')
  send(blocks[0]!, file('a'))
  await settled()
  arrive.a!.reject(new PictureRefused('只能上传图片或视频'))
  await settled()
  expect([previewOf(blocks[0]!), busy.value, toast.value?.title]).toEqual(['old.jpg', false, '只能上传图片或视频'])
})
