import { computed, onScopeDispose, reactive } from 'vue'
import type { ContentBlock } from '@/api/types/content'
import { msg } from '@/runtime/feedback'
import { MiB, PictureRefused, upload, uploadImage } from '@/shared/pictures/upload'

interface Sending {
  file: File
  /** The phone's own file: shown at once, and afterwards too. */
  preview: string
  state: 'sending' | 'sent' | 'failed'
}

const isUnsent = (sending?: Sending) => !!sending && sending.state !== 'sent'

/**
 * Sends the pictures of an editor. Each one goes to the block that it was picked for, wherever that has moved meanwhile.
 * With `megabytes` files go as they are, if they are smaller than that.
 */
export function useBlockPictures({ megabytes }: { megabytes?: number }) {
  const sendings = reactive(new Map<ContentBlock, Sending>())
  const previews: string[] = []
  onScopeDispose(() => previews.forEach((preview) => URL.revokeObjectURL(preview)))

  async function send(block: ContentBlock, file: File) {
    const preview = URL.createObjectURL(file)
    previews.push(preview)
    const sending = reactive<Sending>({ file, preview, state: 'sending' })
    sendings.set(block, sending)
    const isWanted = () => sendings.get(block) === sending
    try {
      const path = await (megabytes ? upload(file) : uploadImage(file))
      if (isWanted()) block.value = path
      sending.state = 'sent'
    } catch (reason) {
      sending.state = 'failed'
      if (!isWanted()) return
      const isUnfit = reason instanceof PictureRefused
      msg(isUnfit ? reason.message : '上传失败，请重试')
      if (isUnfit) sendings.delete(block)
    }
  }

  return {
    /** Leaves out what is too large, and says so. */
    fitting(files: File[]) {
      const small = megabytes ? files.filter(({ size }) => size < megabytes * MiB) : files
      if (small.length < files.length) msg(`图片不能超过${megabytes}M`)
      return small
    },
    send,
    retry: (block: ContentBlock) => send(block, sendings.get(block)!.file),
    forget: (block: ContentBlock) => void sendings.delete(block),
    previewOf: (block: ContentBlock) => sendings.get(block)?.preview ?? block.value,
    stateOf: (block: ContentBlock) => sendings.get(block)?.state,
    isWaiting: (block: ContentBlock) => isUnsent(sendings.get(block)),
    /** Some have not arrived yet, or failed to. */
    isUnsent: computed(() => Array.from(sendings.values()).some(isUnsent)),
  }
}
