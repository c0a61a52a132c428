import { confirm, type DialogTexts } from '@/runtime/feedback'
import { onBackPress, usePage } from '@/runtime/page'

/** Holds back who is about to lose what was typed. The page's own `back` is never asked about. */
export function useLeaveQuestion(isAsked: () => boolean, question: DialogTexts = { title: '是否确认离开本页？', text: '退出后将不会保存新的修改内容' }) {
  const page = usePage()
  async function ask() {
    if (await confirm(question)) page.back()
  }
  onBackPress(() => {
    const held = isAsked()
    if (held) void ask()
    return held
  })
}
