import { expect, it, vi } from 'vitest'
import { uploadFile } from '@/phone/http'
import { compressImage, fitSize, upload } from './upload'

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
  [200, '{"pathfile":"upload/1.jpg"}', 'upload/1.jpg'],
  [200, '{"message":"格式不对"}', undefined],
  [200, '<html>', undefined],
  [413, '{"pathfile":"upload/1.jpg"}', undefined],
  [undefined, '', undefined],
])('status %s with %s gives the path %s', async (statusCode, data, path) => {
  vi.mocked(uploadFile).mockResolvedValue({ statusCode, data, errMsg: '' })
  if (path) await expect(upload(new Blob())).resolves.toBe(path)
  else await expect(upload(new Blob())).rejects.toThrow('上传失败，请重试')
})
