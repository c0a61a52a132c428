import { ref } from 'vue'
import { onBackPress, onUnload, usePage } from '@/runtime/page'
import { useOnce } from '@/shared/changes/use-once'
import { wait } from '@/shared/time/wait'
import { useArrivalOfDrafts } from './sent-drafts'
import { noteUnsavedWork } from './unsaved-work'

/**
 * For a form that closes a moment after it was saved, and asks before unsaved changes are lost. `send` answers what
 * the rest of the app has to hear once the form is gone, also when somebody goes back sooner; nothing when it was not saved.
 */
export function useClosingForm(send: () => Promise<(() => void) | void>, hasChanges: () => boolean) {
  const asking = ref(false)
  const page = usePage()
  const noteArrival = useArrivalOfDrafts()
  let tell: (() => void) | void

  const { busy, run: save } = useOnce(async () => {
    tell = await send()
    if (!tell) return
    noteArrival()
    await wait(2000)
    page.back()
  })

  noteUnsavedWork(() => !tell && hasChanges())
  onBackPress(() => {
    if (tell) return false
    asking.value = !busy.value && hasChanges()
    return busy.value || asking.value
  })
  onUnload(() => tell?.())

  return { asking, save }
}
