import type { ImagePreviewInstance, ImagePreviewOptions } from 'vant/es/image-preview'
import { nextTick } from 'vue'
import { giveBackFocus, heldFocus, moveFocus, release } from '@/runtime/focus'
import { block, openLayer } from '@/runtime/layers'
import { pictureAddress } from './picture'

/** The pictures of one work: its closing word at the left, its counter at the bottom. */
export const asAlbum = { className: 'album', swipeDuration: 500, closeIconPosition: 'top-left' } satisfies Partial<ImagePreviewOptions>

/** Shows pictures one by one over the whole app, to swipe and to zoom, starting at the one that was tapped. */
export async function previewPictures(pictures: readonly string[] = [], startPosition = 0, look: Partial<typeof asAlbum> = {}) {
  const [{ showImagePreview }, { openToAll }] = await Promise.all([import('vant/es/image-preview'), import('./preview-viewer')])
  const held = heldFocus()
  const unblock = block()
  const preview = showImagePreview({
    images: pictures.map((picture) => pictureAddress(picture)),
    startPosition,
    loop: true,
    teleport: '#app-overlays',
    closeOnPopstate: false,
    closeable: true,
    overlayStyle: { background: 'black' },
    ...look,
    onClose() {
      leave()
      if (viewer) release(viewer)
      unblock()
      void nextTick(() => giveBackFocus(held))
    },
  })
  // The back key closes the preview, not the page
  const leave = openLayer({ close: () => preview?.close() })
  await nextTick()
  const viewer = document.querySelector<HTMLElement>('.van-image-preview')
  if (viewer) openToAll(viewer, pictures.length, (way) => (preview?.$.subTree.component?.proxy as ImagePreviewInstance | undefined)?.[way]())
  moveFocus(viewer)
}
