import { reactive } from 'vue'
import type { ContentBlock } from '@/api/types/content'
import { alert, msg } from '@/runtime/feedback'
import { recall, useMemory } from '@/runtime/memory'
import { MiB } from '@/shared/pictures/upload'
import { useSendings, type Sending } from '@/shared/pictures/use-sendings'

/**
 * The pictures of an editor. Each one goes to the block that it was picked for, wherever that has moved meanwhile.
 * With `megabytes` files go as they are, if they are smaller than that.
 */
export function useBlockPictures({ megabytes }: { megabytes?: number } = {}) {
  const { send, retry, forget, busy } = useSendings({ isWhole: () => !!megabytes })
  const sendings = reactive(new Map<ContentBlock, Sending>())

  const countUnsent = () => Array.from(sendings.values()).filter(({ state }) => state !== 'sent').length
  let isTold = false

  function remove(block: ContentBlock) {
    const sending = sendings.get(block)
    if (sending) forget(sending)
    sendings.delete(block)
  }

  return {
    /** For each page that works on them: a reload takes the files on their way, and an empty place says nothing of it. */
    tellLost() {
      const lost = recall(useMemory(), 'unsent blocks', countUnsent)
      if (!lost || isTold) return
      isTold = true
      void alert({ text: `有${lost}张图片没有上传完\n请重新添加` })
    },
    /** Leaves out what is too large, and says so. */
    fitting(files: File[]) {
      const small = megabytes ? files.filter(({ size }) => size < megabytes * MiB) : files
      if (small.length < files.length) msg(`图片不能超过${megabytes}M`)
      return small
    },
    send(block: ContentBlock, file: File) {
      remove(block)
      const sending = send(
        file,
        (path) => (block.value = path),
        (reason) => {
          if (!block.value) return
          // The picture that it was to replace stays
          msg(reason)
          remove(block)
        },
      )
      sendings.set(block, sending)
    },
    retry,
    forget: remove,
    previewOf: (block: ContentBlock) => sendings.get(block)?.preview ?? block.value,
    /** Of a picture that the server doesn't have. */
    unsentOf(block: ContentBlock) {
      const sending = sendings.get(block)
      return sending?.state === 'sent' ? undefined : sending
    },
    busy,
  }
}

export type BlockPictures = ReturnType<typeof useBlockPictures>
