import { onScopeDispose } from 'vue'
import { confirm, type DialogTexts } from '@/runtime/feedback'

export const leaveQuestion: DialogTexts = { title: '是否确认离开本页？', text: '退出后将不会保存新的修改内容' }

const forms = new Set<() => boolean>()

/** For a form that would lose what was typed if its page were closed. */
export function noteUnsavedWork(hasChanges: () => boolean) {
  forms.add(hasChanges)
  onScopeDispose(() => forms.delete(hasChanges))
}

/** Before all pages are closed at once: whether there is nothing to lose, or the person lets go of it. */
export const mayLeaveAll = async () => ![...forms].some((hasChanges) => hasChanges()) || confirm(leaveQuestion)
