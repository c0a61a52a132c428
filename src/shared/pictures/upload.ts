import { config } from '@/api/request'
import { uploadFile } from '@/phone/http'

/** The message says why, in words for people. Another picture is needed, unless this one can be sent later. */
export class PictureRefused extends Error {
  constructor(
    message: string,
    readonly canRetry = false,
  ) {
    super(message)
  }
}

export const MiB = 1_048_576
const largest = 5.5 * MiB
const maxWidth = 750
/** From this size on a picture is scaled even when it is narrow. */
const heavy = 2 * MiB
/** Bytes that the slowest connection takes in a millisecond: a large photo gets the time that it needs. */
const slowest = 20

const unreadable = () => new PictureRefused('图片无法读取，请换一张')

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

/** Loads a picture from the phone's album, if this phone can show it. Not `decode`: it gives up on large panoramas, which can be drawn all the same. */
async function read(file: Blob): Promise<HTMLImageElement> {
  const picture = new Image()
  const address = URL.createObjectURL(file)
  try {
    return await new Promise((loaded, failed) => {
      picture.onload = () => loaded(picture)
      picture.onerror = () => failed(unreadable())
      picture.src = address
    })
  } finally {
    URL.revokeObjectURL(address)
  }
}

async function toJpeg(picture: HTMLImageElement, { width, height }: Size, quality: number): Promise<Blob> {
  const canvas = document.createElement('canvas')
  canvas.width = width
  canvas.height = height
  const brush = canvas.getContext('2d', { willReadFrequently: true })!
  brush.drawImage(picture, 0, 0, width, height)
  // A phone that lacks the memory draws nothing, and says nothing
  const isBlank = !brush.getImageData(0, 0, canvas.width, canvas.height).data.some(Boolean)
  // A JPEG has nothing see-through: it would turn black
  brush.globalCompositeOperation = 'destination-over'
  brush.fillStyle = 'white'
  brush.fillRect(0, 0, width, height)
  const jpeg = isBlank ? null : await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality))
  if (!jpeg) throw unreadable()
  return jpeg
}

/** Makes a picture small enough to send: always a JPEG. */
export async function compressImage(file: Blob): Promise<Blob> {
  if (file.size >= largest) throw new PictureRefused('请上传小于5M的图片')
  const picture = await read(file)
  return toJpeg(picture, fitSize({ width: picture.naturalWidth, height: picture.naturalHeight }, file.size), 0.5)
}

/** JPEG, PNG, GIF and WebP, by how they begin. The formats of newer phones are shown by few others. */
const isForEverybody = async (file: Blob) => /^(\xff\xd8|\x89PNG|GIF8|RIFF)/.test(String.fromCharCode(...new Uint8Array(await file.slice(0, 4).arrayBuffer())))
/** More than this a phone may refuse to draw. */
const longest = 4096

/** A picture that somebody has to read goes as it is, in a format that everybody can see. */
export async function keepWhole(file: Blob): Promise<Blob> {
  const picture = await read(file)
  if (await isForEverybody(file)) return file
  const { naturalWidth: width, naturalHeight: height } = picture
  const scale = Math.min(longest / Math.max(width, height), 1)
  return toJpeg(picture, { width: width * scale, height: height * scale }, 0.9)
}

/** Stores one file on the server. Gives its path, which stands for it everywhere. */
export async function upload(file: Blob): Promise<string> {
  const timeout = config.uploadTimeout + file.size / slowest
  const { statusCode = 0, data } = await uploadFile({ url: `${config.baseUrl}/upload`, file, name: 'file', timeout })
  const { pathfile, message } = answerIn(data)
  if (statusCode === 200 && typeof pathfile === 'string') return pathfile
  // A server that broke down has no words for people
  if (statusCode !== 500 && typeof message === 'string' && message) throw new PictureRefused(message, statusCode > 500)
  throw new Error('上传失败，请重试')
}

function answerIn(body: string): { pathfile?: unknown; message?: unknown } {
  try {
    return (JSON.parse(body) as object | null) ?? {}
  } catch {
    return {}
  }
}
