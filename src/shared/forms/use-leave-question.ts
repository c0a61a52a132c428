import { confirm } from '@/runtime/feedback'
import { openPages } from '@/runtime/navigation'
import { onBackPress, usePage } from '@/runtime/page'
import { leaveQuestion, noteUnsavedWork } from './unsaved-work'

/** Holds back who is about to lose what was typed. The page's own `back` is never asked about. */
export function useLeaveQuestion(isAsked: () => boolean, question = leaveQuestion) {
  const page = usePage()
  noteUnsavedWork(isAsked)

  async function ask() {
    const here = openPages().at(-1)
    if (await confirm({ ...question, isOver: () => openPages().at(-1) !== here })) page.back()
  }
  onBackPress(() => {
    const held = isAsked()
    if (held) void ask()
    return held
  })
}
