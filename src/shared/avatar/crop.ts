export interface Point {
  x: number
  y: number
}

/** How a picture lies in the frame: its centre's distance from the frame's, and its scale. */
export interface View extends Point {
  scale: number
}

export interface Size {
  width: number
  height: number
}

const most = 4

/** The smallest scale at which the picture still fills a square frame of this side. */
export const fillingScale = ({ width, height }: Size, side: number) => side / Math.min(width, height)

/** The nearest view that leaves no gap in the frame. */
export function keepFilled({ x, y, scale }: View, picture: Size, side: number): View {
  const least = fillingScale(picture, side)
  const fitting = Math.min(Math.max(scale, least), least * most)
  const free = (length: number) => Math.max((length * fitting - side) / 2, 0)
  const within = (value: number, reach: number) => Math.min(Math.max(value, -reach), reach)
  return { x: within(x, free(picture.width)), y: within(y, free(picture.height)), scale: fitting }
}

/** The square of the picture, in its own pixels, that the frame shows. */
export function framedPart({ x, y, scale }: View, { width, height }: Size, side: number) {
  const length = side / scale
  return { left: width / 2 - x / scale - length / 2, top: height / 2 - y / scale - length / 2, length }
}

const outputSide = 600

export async function crop(picture: HTMLImageElement, view: View, side: number): Promise<Blob> {
  const { left, top, length } = framedPart(view, { width: picture.naturalWidth, height: picture.naturalHeight }, side)
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = outputSide
  const brush = canvas.getContext('2d')!
  // A JPEG has nothing see-through: it would turn black
  brush.fillStyle = 'white'
  brush.fillRect(0, 0, outputSide, outputSide)
  brush.drawImage(picture, left, top, length, length, 0, 0, outputSide, outputSide)
  return new Promise((done, fail) => canvas.toBlob((file) => (file ? done(file) : fail(new Error('The canvas gave no picture'))), 'image/jpeg', 0.85))
}
