import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { PictureRefused, upload } from './upload'
import { usePictureUploads } from './use-picture-uploads'

vi.mock('./upload', async (original) => ({ ...(await original<object>()), compressImage: async (file: Blob) => file, upload: vi.fn() }))
const network = vi.hoisted(() => ({ change: vi.fn<(status: { isConnected: boolean }) => void>() }))
vi.mock('@/phone/network', () => ({
  onNetworkChange(listener: (status: { isConnected: boolean }) => void) {
    network.change.mockImplementation(listener)
    return () => {}
  },
}))

const file = (name: string) => new File([name], name)
const settled = () => new Promise((done) => setTimeout(done))
let offline: boolean

beforeEach(() => {
  offline = false
  vi.mocked(upload).mockImplementation(async (picture) => {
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
  retry(cells.value.find(({ sending }) => sending?.state === 'failed')!.sending!)
  await settled()
  expect(paths.value).toEqual(['upload/a.jpg', 'upload/b.jpg', 'upload/c.jpg'])
})

it('says of each picture why it can’t be sent, until others take its place', async () => {
  const { paths, cells, add, busy, room } = grid(3)
  add([file('huge'), file('a'), file('huge')])
  await settled()
  expect(cells.value.map(({ sending }) => sending?.reason)).toEqual(['请上传小于5M的图片', '', '请上传小于5M的图片'])
  expect([paths.value, busy.value, room.value]).toEqual([['upload/a.jpg'], true, 2])
  add([file('b')])
  await settled()
  expect([paths.value, busy.value]).toEqual([['upload/a.jpg', 'upload/b.jpg'], false])
})

it('goes on by itself when the network comes back', async () => {
  const { paths, add } = grid()
  offline = true
  add([file('a'), file('b')])
  await settled()
  expect(paths.value).toEqual(['upload/a.jpg'])
  offline = false
  network.change({ isConnected: true })
  await settled()
  expect(paths.value).toEqual(['upload/a.jpg', 'upload/b.jpg'])
})
