import { computed, onScopeDispose, ref } from 'vue'
import { PictureRefused, uploadImage } from './upload'

/** A picture that was picked, and what became of it. */
export interface Sending {
  file: File
  /** The phone's own file: shown at once, and afterwards too. */
  preview: string
  /** "refused": it can never be sent. */
  state: 'waiting' | 'sent' | 'failed' | 'refused'
  /** Why it was not sent. */
  reason: string
  arrived: (path: string) => void
  refused?: (reason: string) => void
}

/** Sends pictures one after the other: on a weak network all at once would run out of time. */
export function useSendings({ isWhole = () => false }: { isWhole?: () => boolean } = {}) {
  const sendings = ref<Sending[]>([])
  const next = () => sendings.value.find(({ state }) => state === 'waiting')

  let isSending = false
  async function sendAll() {
    if (isSending) return
    isSending = true
    for (let one = next(); one; one = next()) {
      try {
        const path = await uploadImage(one.file, isWhole())
        // A picture that was taken away meanwhile is nobody's loss
        if (sendings.value.includes(one)) one.arrived(path)
        one.state = 'sent'
      } catch (reason) {
        const refusal = reason instanceof PictureRefused ? reason : undefined
        one.state = refusal && !refusal.canRetry ? 'refused' : 'failed'
        one.reason = refusal?.message ?? '上传失败'
        if (one.state === 'refused') one.refused?.(one.reason)
      }
    }
    isSending = false
  }

  onScopeDispose(() => sendings.value.forEach(forget))

  function forget(sending: Sending) {
    URL.revokeObjectURL(sending.preview)
    sendings.value = sendings.value.filter((other) => other !== sending)
  }

  return {
    send(file: File, arrived: Sending['arrived'], refused?: Sending['refused']): Sending {
      sendings.value.push({ file, preview: URL.createObjectURL(file), state: 'waiting', reason: '', arrived, refused })
      void sendAll()
      return sendings.value.at(-1)!
    },
    retry(sending: Sending) {
      sending.state = 'waiting'
      void sendAll()
    },
    forget,
    /** Some have not arrived yet, or failed to. */
    busy: computed(() => sendings.value.some(({ state }) => state !== 'sent')),
  }
}
