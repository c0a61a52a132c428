import type { DialogTexts } from '@/runtime/feedback'
import { onBackPress, onUnload, usePage } from '@/runtime/page'
import { useOnce } from '@/shared/changes/use-once'
import { wait } from '@/shared/time/wait'
import { useArrivalOfDrafts } from './sent-drafts'
import { noteUnsavedWork } from './unsaved-work'
import { useLeaveQuestion } from './use-leave-question'

/**
 * Saves a form, which closes a moment later, and asks the `question` before unsaved changes are lost. `send` answers what
 * the rest of the app has to hear once the form is gone, also when somebody goes back sooner; nothing when it was not saved.
 */
export function useClosingForm(send: () => Promise<(() => void) | void>, hasChanges: () => boolean, question?: DialogTexts) {
  const page = usePage()
  const noteArrival = useArrivalOfDrafts()
  let tell: (() => void) | void
  let isClosed = false

  const { busy, run: save } = useOnce(async () => {
    tell = await send()
    if (!tell) return
    noteArrival()
    if (isClosed) return tell()
    await wait(2000)
    page.back()
  })

  useLeaveQuestion(() => !busy.value && hasChanges(), question)
  // Nobody goes back while it is being saved. What closes all pages at once has to ask: it may yet be refused
  const isOnItsWay = () => busy.value && !tell
  onBackPress(isOnItsWay)
  noteUnsavedWork(() => isOnItsWay() && hasChanges())
  onUnload(() => {
    isClosed = true
    tell?.()
  })

  return save
}
