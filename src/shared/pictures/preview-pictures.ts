import { openLayer } from '@/runtime/stack'
import { pictureAddress } from './picture'

/** Shows pictures one by one over the whole app, to swipe and to zoom, starting at the one that was tapped. */
export async function previewPictures(pictures: readonly string[] = [], startPosition = 0) {
  const [{ showImagePreview }] = await Promise.all([import('vant/es/image-preview'), import('./preview-styles')])
  const preview = showImagePreview({
    images: pictures.map((picture) => pictureAddress(picture)),
    startPosition,
    loop: true,
    teleport: '#app-overlays',
    closeOnPopstate: false,
    overlayStyle: { background: 'black' },
    onClose: () => leave(),
  })
  // The back key closes the preview, not the page
  const leave = openLayer({ close: () => preview?.close() })
}
