import { imageUrl } from '@/api/environment'

/** Ask the image host for a picture in the size of its place: a square cut, or whole in a certain width. */
export const imageSize = {
  Last_small_80x80: '?imageView2/1/w/80/h/80/q/100',
  small_200x200: '?imageView2/1/w/200/h/200/q/100',
  middle_400x400: '?imageView2/1/w/400/h/400/q/100',
  large_800x800: '?imageView2/1/w/800/h/800/q/100',
  width_200: '?imageView2/2/w/200/q/100',
  width_400: '?imageView2/2/w/400/q/100',
  width_800: '?imageView2/2/w/800/q/100',
  width_1200: '?imageView2/2/w/1200/q/100',
}

export type PictureSize = keyof typeof imageSize

/** For a picture as wide as the app, by how fine the screen is. */
export const fullWidth: PictureSize = devicePixelRatio > 2 ? 'width_1200' : 'width_800'

const isFull = (path: string) => /^(https?:)?\/\/|^(blob|data):/i.test(path)

/** The full address of a picture. Full addresses stay what they are; paths lie under the image base and can be asked for in a size. */
export function pictureAddress(path: string | null | undefined, size?: PictureSize): string {
  if (!path) return ''
  if (isFull(path)) return path
  return imageUrl + path.replace(/^\/+/, '') + (size ? imageSize[size] : '')
}

/** A video lies under the image base when `video_type` is 1, else somewhere else. */
export interface VideoFields {
  video_type?: number | string | null
  video?: string | null
  video_url?: string | null
}

export const videoAddress = ({ video_type, video, video_url }: VideoFields): string => (Number(video_type) === 1 ? pictureAddress(video) : (video_url ?? ''))

/** A picture of the video's first second, cut by the image host. */
export function videoCover(item: VideoFields): string {
  const address = videoAddress(item)
  return address && `${address}?vframe/jpg/offset/1`
}

/** Stand in where the server has no picture. */
export const defaultPicture = {
  member: 'static/user/default-headself.png',
  hospital: 'static/search/icon-wiki-headself.png',
  doctor: 'static/search/icon-doctor-headself.png',
  platform: 'static/default_avatar.png',
}
