import { ref } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { msg } from '@/runtime/feedback'
import { useChange } from '@/shared/changes/use-change'
import { useOnce } from '@/shared/changes/use-once'

interface Wishes {
  /** What the server says; rejects while that can't be known. */
  read: () => Promise<boolean>
  send: (on: boolean) => Promise<HttpReply<Reply>>
  done?: (on: boolean) => void
  /** See `useChange`. */
  refusal?: (on: boolean) => string
  /** False where something else loads it at first, and sets `on`. */
  immediate?: boolean
}

/** A switch whose state the server keeps, unknown until it has told it. It moves with the finger; when that was not taken, it shows what the server has. */
export function useServerSwitch({ read, send, done, refusal, immediate = true }: Wishes) {
  const on = ref<boolean>()

  const { busy: loading, run: load } = useOnce(async () => {
    on.value = await read().catch(() => undefined)
  })
  if (immediate) void load()

  const change = useChange({
    rule: 'asks',
    isDone: async (wanted: boolean) => (await read()) === wanted,
    send,
    refusal,
    done: (_, wanted) => done?.(wanted),
    async failed({ words }) {
      msg(words)
      await load()
    },
  })

  async function toggle(wanted: boolean) {
    if (change.busy.value) return
    on.value = wanted
    await change.run(wanted)
  }

  return { on, busy: change.busy, loading, load, toggle }
}
