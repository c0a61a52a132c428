import { nextTick } from 'vue'
import { giveBackFocus, heldFocus, moveFocus, release } from '@/runtime/focus'
import { block, openLayer } from '@/runtime/layers'
import { pictureAddress } from './picture'

/** Shows pictures one by one over the whole app, to swipe and to zoom, starting at the one that was tapped. */
export async function previewPictures(pictures: readonly string[] = [], startPosition = 0) {
  const [{ showImagePreview }] = await Promise.all([import('vant/es/image-preview'), import('./preview-styles')])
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
  viewer?.setAttribute('aria-label', '查看图片')
  const closer = viewer?.querySelector<HTMLElement>('.van-image-preview__close-icon')
  closer?.setAttribute('aria-label', '关闭')
  closer?.setAttribute('tabindex', '0')
  closer?.addEventListener('keydown', (event) => {
    if (event.key !== ' ' && event.key !== 'Enter') return
    // The same press would go on to the button that gets the focus back, and open it again
    event.preventDefault()
    closer.click()
  })
  viewer?.querySelectorAll('img').forEach((picture, place) => (picture.alt = `第${place + 1}张`))
  moveFocus(viewer)
}
