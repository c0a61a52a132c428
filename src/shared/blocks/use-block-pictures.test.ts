import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, reactive } from 'vue'
import type { ContentBlock } from '@/api/types/content'
import { uploadImage } from '@/shared/pictures/upload'
import { useBlockPictures } from './use-block-pictures'

vi.mock('@/shared/pictures/upload', async (original) => ({ ...(await original<object>()), uploadImage: vi.fn() }))

const file = (name: string) => new File([name], name)
let arrive: Record<string, { resolve: (path: string) => void; reject: (reason: Error) => void }>
beforeEach(() => {
  arrive = {}
  vi.mocked(uploadImage).mockImplementation((picture) => new Promise((resolve, reject) => (arrive[(picture as File).name] = { resolve, reject })))
})

const editor = () => ({
  ...effectScope().run(() => useBlockPictures({}))!,
  blocks: reactive<ContentBlock[]>(['', ''].map((value) => ({ type: 'image', value }))),
})

it('brings each picture to the block it was picked for, wherever that has moved', async () => {
  const { blocks, send, isUnsent } = editor()
  const [first, second] = [blocks[0]!, blocks[1]!]
  const sent = [send(first, file('a')), send(second, file('b')), send(first, file('c'))]
  blocks.reverse()
  // The one that was replaced comes last
  arrive.c!.resolve('c.jpg')
  arrive.b!.resolve('b.jpg')
  arrive.a!.resolve('a.jpg')
  await Promise.all(sent)
  expect(blocks.map(({ value }) => value)).toEqual(['b.jpg', 'c.jpg'])
  expect(isUnsent.value).toBe(false)
})

it('keeps a picture that failed until it is sent again', async () => {
  const { blocks, send, retry, stateOf, isUnsent } = editor()
  const failing = send(blocks[0]!, file('a'))
  arrive.a!.reject(new Error('fail'))
  await failing
  expect([stateOf(blocks[0]!), isUnsent.value]).toEqual(['failed', true])
  const again = retry(blocks[0]!)
  arrive.a!.resolve('a.jpg')
  await again
  expect([blocks[0]!.value, isUnsent.value]).toEqual(['a.jpg', false])
})
