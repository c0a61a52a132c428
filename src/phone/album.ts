import { deviceInfo } from './device'

export interface PickOptions {
  source?: 'album' | 'camera'
  /** How many at most. */
  count?: number
}

export interface Album {
  /** Empty when the person closed the picker; more than `count` where the picker knows no limit. */
  pick: (options: Required<PickOptions>) => Promise<File[]>
  /** Rejects when the phone refuses. */
  saveImage: (file: Blob) => Promise<void>
}

const browser: Album = {
  pick: ({ source, count }) => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = 'image/*'
    input.multiple = count > 1
    if (source === 'camera') input.setAttribute('capture', 'environment')
    input.hidden = true
    // Some phones forget a field that is not part of the page while their picker is open.
    document.body.append(input)
    return new Promise<File[]>((resolve) => {
      input.addEventListener('change', () => resolve(Array.from(input.files ?? [])))
      input.addEventListener('cancel', () => resolve([]))
      input.click()
    }).finally(() => input.remove())
  },
  async saveImage(file) {
    const photo = new File([file], `lumivey-${Date.now()}.${endingOf(file)}`, { type: file.type })
    // An iPhone's downloads never reach its album; its share sheet puts them there
    if (deviceInfo().platform === 'ios' && navigator.canShare?.({ files: [photo] })) await navigator.share({ files: [photo] })
    else saveFile(photo, photo.name)
  },
}

/** "image/svg+xml" is saved as "svg". */
const endingOf = ({ type }: Blob) => /^image\/(\w+)/.exec(type)?.[1]?.replace('jpeg', 'jpg') ?? 'jpg'

const shell = () => window.LumiveyShell?.album

/** Call it from a tap: browsers open their picker for nothing else. */
export const pickImages = ({ source = 'album', count = 1 }: PickOptions = {}) => shell()?.pick?.({ source, count }) ?? browser.pick({ source, count })

/** Saves a picture, given as a file or by its address, to the phone's album. Rejects when that failed. */
export async function saveImage(picture: Blob | string): Promise<void> {
  const photo = await asPhoto(typeof picture === 'string' ? await fetchPicture(picture) : picture)
  await (shell()?.saveImage?.(photo) ?? browser.saveImage(photo))
}

/** Albums hold photos: a drawing becomes one, in the size that it names. */
async function asPhoto(file: Blob): Promise<Blob> {
  if (!file.type.startsWith('image/svg')) return file
  const address = URL.createObjectURL(file)
  try {
    const drawing = new Image()
    drawing.src = address
    await drawing.decode()
    const canvas = Object.assign(document.createElement('canvas'), { width: drawing.naturalWidth, height: drawing.naturalHeight })
    canvas.getContext('2d')?.drawImage(drawing, 0, 0)
    return await new Promise<Blob>((done, failed) => canvas.toBlob((photo) => (photo ? done(photo) : failed(new Error('图片无法保存'))), 'image/png'))
  } finally {
    URL.revokeObjectURL(address)
  }
}

async function fetchPicture(address: string): Promise<Blob> {
  const response = await fetch(address, { signal: AbortSignal.timeout(60_000) })
  const file = await response.blob()
  if (!response.ok || !file.type.startsWith('image/')) throw new Error('图片无法保存')
  return file
}

/** Puts a file among the browser's downloads. */
export function saveFile(file: Blob, name: string) {
  const address = URL.createObjectURL(file)
  const link = document.createElement('a')
  link.href = address
  link.download = name
  link.click()
  // The download reads the address after the click.
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
}
