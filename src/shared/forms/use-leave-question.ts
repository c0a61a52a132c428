import { confirm } from '@/runtime/feedback'
import { onBackPress, usePage } from '@/runtime/page'
import { leaveQuestion, noteUnsavedWork } from './unsaved-work'

/** Holds back who is about to lose what was typed. The page's own `back` is never asked about. */
export function useLeaveQuestion(isAsked: () => boolean, question = leaveQuestion) {
  const page = usePage()
  noteUnsavedWork(isAsked)

  async function ask() {
    if (await confirm(question)) page.back()
  }
  onBackPress(() => {
    const held = isAsked()
    if (held) void ask()
    return held
  })
}
