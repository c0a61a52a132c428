import { config } from '@/api/request'
import { uploadFile } from '@/phone/http'

/** Another picture is needed; the message says why. */
export class PictureRefused extends Error {}

export const MiB = 1_048_576
const largest = 5.5 * MiB
const maxWidth = 750
/** From this size on a picture is scaled even when it is narrow. */
const heavy = 2 * MiB
const quality = 0.5

interface Size {
  width: number
  height: number
}

/** The longer side shrinks to `maxWidth`; a light portrait that is narrow enough stays as it is. */
export function fitSize({ width, height }: Size, bytes: number): Size {
  if (bytes < heavy && width < maxWidth) return { width, height }
  if (width >= height && width >= maxWidth) return { width: maxWidth, height: (maxWidth * height) / width }
  if (width < height && height >= maxWidth) return { width: (maxWidth * width) / height, height: maxWidth }
  return { width, height }
}

/** Makes a picture small enough to send: always a JPEG. */
export async function compressImage(file: Blob): Promise<Blob> {
  if (file.size >= largest) throw new PictureRefused('请上传小于5M的图片')

  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  try {
    await picture.decode()
    const { width, height } = fitSize({ width: picture.naturalWidth, height: picture.naturalHeight }, file.size)
    const canvas = document.createElement('canvas')
    canvas.width = width
    canvas.height = height
    const brush = canvas.getContext('2d')!
    // A JPEG has nothing see-through: it would turn black
    brush.fillStyle = 'white'
    brush.fillRect(0, 0, width, height)
    brush.drawImage(picture, 0, 0, width, height)
    const small = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality))
    if (!small) throw new Error('The canvas gave no picture')
    return small
  } catch {
    throw new PictureRefused('图片无法读取，请换一张')
  } finally {
    URL.revokeObjectURL(picture.src)
  }
}

/** Stores one file on the server. Gives its path, which stands for it everywhere. */
export async function upload(file: Blob): Promise<string> {
  const { statusCode, data } = await uploadFile({ url: `${config.baseUrl}/upload`, file, name: 'file', timeout: config.uploadTimeout })
  const path = statusCode === 200 ? pathIn(data) : undefined
  if (!path) throw new Error('上传失败，请重试')
  return path
}

function pathIn(body: string): string | undefined {
  try {
    const { pathfile } = JSON.parse(body) as { pathfile?: unknown }
    return typeof pathfile === 'string' ? pathfile : undefined
  } catch {
    return undefined
  }
}

export const uploadImage = async (file: Blob): Promise<string> => upload(await compressImage(file))
