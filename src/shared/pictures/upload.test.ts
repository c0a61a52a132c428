import { expect, it, vi } from 'vitest'
import { uploadFile } from '@/phone/http'
import { compressImage, fitSize, PictureRefused, upload } from './upload'

vi.mock('@/phone/http', async (original) => ({ ...(await original<object>()), uploadFile: vi.fn() }))

const MB = 1_000_000

it.each([
  [4000, 3000, 5.4 * MB, 750, 562.5],
  [3000, 4000, 3 * MB, 562.5, 750],
  [1000, 500, 0.3 * MB, 750, 375],
  [700, 1200, 1 * MB, 700, 1200],
  [700, 1200, 2.5 * MB, 437.5, 750],
  [600, 500, 3 * MB, 600, 500],
])('%i x %i at %i bytes becomes %f x %f', (width, height, bytes, toWidth, toHeight) => {
  expect(fitSize({ width, height }, bytes)).toEqual({ width: toWidth, height: toHeight })
})

it('refuses what is too large before it is read', async () => {
  await expect(compressImage(new Blob([new Uint8Array(6_000_000)]))).rejects.toThrow('请上传小于5M的图片')
})

it.each([
  ['takes the path', 200, '{"pathfile":"upload/1.jpg"}', 'upload/1.jpg'],
  ['tells a refusal in the server’s words', 200, '{"message":"格式不对"}', new PictureRefused('格式不对')],
  ['lets it be tried again when the server says so by its status', 507, '{"message":"空间已满"}', new PictureRefused('空间已满', true)],
  ['has words of its own for a crash', 500, '{"message":"Server Error"}', new Error('上传失败，请重试')],
  ['and for a page of the network', 200, '<html>', new Error('上传失败，请重试')],
  ['and for a path that comes with a failure', 413, '{"pathfile":"upload/1.jpg"}', new Error('上传失败，请重试')],
  ['and for no answer', undefined, '', new Error('上传失败，请重试')],
])('%s', async (_case, statusCode, data, expected) => {
  vi.mocked(uploadFile).mockResolvedValue({ statusCode, data, errMsg: '' })
  const path = await upload(new Blob()).catch((reason: unknown) => reason)
  expect(path).toEqual(expected)
})
