import { computed } from 'vue'
import { usePictureUploads } from '@/shared/pictures/use-picture-uploads'

/** A picture with its words, as the server takes it. */
export interface GalleryEntry {
  image_url: string
  desc: string
  /** Characters of `desc`. */
  contentNum: number
}

/** The entries for these pictures: whatever was said about one stays with it. */
export const entriesFor = (paths: string[], entries: GalleryEntry[]): GalleryEntry[] =>
  paths.map((path) => entries.find(({ image_url }) => image_url === path) ?? { image_url: path, desc: '', contentNum: 0 })

/** Which place is worked on after a change. Only when the last picture goes does the one before take over. */
export function placeAfter(place: number, before: GalleryEntry[], now: GalleryEntry[]): number {
  const removed = before.findIndex((entry, index) => entry.image_url !== now[index]?.image_url)
  return now.length < before.length && removed === now.length ? Math.max(removed - 1, 0) : place
}

/** The grid's pictures are the gallery's entries. */
export function useGalleryPictures(draft: { specailList: GalleryEntry[] }) {
  const paths = computed({
    get: () => draft.specailList.map(({ image_url }) => image_url),
    set: (paths) => (draft.specailList = entriesFor(paths, draft.specailList)),
  })
  return { paths, ...usePictureUploads(paths, { max: () => 9 }) }
}
