import type { ContentItem, GalleryPicture } from '@/api/types/content'
import { twoDigits } from '@/shared/time/dates'
import { contentType } from '@/shared/links/open-content'
import { videoCover } from '@/shared/pictures/picture'

export const isVideo = (item: Pick<ContentItem, 'type'>) => contentType(item) === 3 || contentType(item) === 4

export const galleryPicture = ({ image, image_url }: GalleryPicture): string => image || image_url || ''

export const picturesOf = ({ images, gallery = [] }: Pick<ContentItem, 'images' | 'gallery'>): string[] =>
  (images?.length ? images : gallery.map(galleryPicture)).filter(Boolean)

export const coverOf = (item: ContentItem): string | undefined => (isVideo(item) && videoCover(item)) || picturesOf(item)[0]

/** "12:39". Hours are not shown. */
export function durationText(length: ContentItem['video_duration']): string {
  const seconds = Math.trunc(Number(length)) || 0
  return `${twoDigits(Math.floor(seconds / 60) % 60)}:${twoDigits(seconds % 60)}`
}
