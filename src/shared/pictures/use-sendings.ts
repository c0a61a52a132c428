import { computed, onScopeDispose, ref } from 'vue'
import { onNetworkChange } from '@/phone/network'
import { compressImage, keepWhole, PictureRefused, upload } from './upload'

/** A picture that was picked, and what became of it. */
export interface Sending {
  file: File
  /** The phone's own file: shown at once, and afterwards too. */
  preview: string
  /** What is sent of it. */
  small?: Blob
  /** "refused": it can never be sent. */
  state: 'picked' | 'ready' | 'sent' | 'failed' | 'refused'
  /** Why it was not sent. */
  reason: string
  arrived: (path: string) => void
  refused?: (reason: string) => void
}

/** Sends pictures one after the other: on a weak network all at once would run out of time. */
export function useSendings({ isWhole = () => false }: { isWhole?: () => boolean } = {}) {
  const sendings = ref<Sending[]>([])
  const next = (wanted: Sending['state']) => sendings.value.find(({ state }) => state === wanted)

  function fail(sending: Sending, reason: unknown) {
    const refusal = reason instanceof PictureRefused ? reason : undefined
    sending.state = refusal && !refusal.canRetry ? 'refused' : 'failed'
    sending.reason = refusal?.message ?? '上传失败'
    if (sending.state === 'refused') sending.refused?.(sending.reason)
  }

  /** Takes one after the other of those in a state. */
  function inTurn(state: Sending['state'], work: (sending: Sending) => Promise<void>) {
    let isRunning = false
    return async () => {
      if (isRunning) return
      isRunning = true
      for (let one = next(state); one; one = next(state)) await work(one).catch((reason: unknown) => fail(one!, reason))
      isRunning = false
    }
  }

  // What can't be sent says so at once, however long the others take
  const prepareAll = inTurn('picked', async (one) => {
    one.small = await (isWhole() ? keepWhole : compressImage)(one.file)
    one.state = 'ready'
    void sendAll()
  })

  const sendAll = inTurn('ready', async (one) => {
    const path = await upload(one.small!)
    // A picture that was taken away meanwhile is nobody's loss
    if (sendings.value.includes(one)) one.arrived(path)
    one.state = 'sent'
  })

  function retry(sending: Sending) {
    sending.state = sending.small ? 'ready' : 'picked'
    void prepareAll()
    void sendAll()
  }

  // Out of a dead spot they go on by themselves
  const stopListening = onNetworkChange(({ isConnected }) => {
    if (isConnected) sendings.value.filter(({ state }) => state === 'failed').forEach(retry)
  })
  onScopeDispose(() => {
    stopListening()
    sendings.value.forEach(forget)
  })

  function forget(sending: Sending) {
    URL.revokeObjectURL(sending.preview)
    sendings.value = sendings.value.filter((other) => other !== sending)
  }

  return {
    send(file: File, arrived: Sending['arrived'], refused?: Sending['refused']): Sending {
      sendings.value.push({ file, preview: URL.createObjectURL(file), state: 'picked', reason: '', arrived, refused })
      void prepareAll()
      return sendings.value.at(-1)!
    },
    retry,
    forget,
    /** Some have not arrived yet, or failed to. */
    busy: computed(() => sendings.value.some(({ state }) => state !== 'sent')),
  }
}
