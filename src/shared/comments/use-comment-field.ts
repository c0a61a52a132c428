import { onScopeDispose, reactive, toRefs, watch } from 'vue'
import { hideKeyboard } from '@/phone/keyboard'
import { msg } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { usePage } from '@/runtime/page'
import { useChange } from '@/shared/changes/use-change'
import { useDraft } from '@/shared/forms/use-draft'
import { loginPage } from '@/shared/login/login-pages'
import { useSession } from '@/store/session'
import type { CommentSource, ThreadComment } from './comment'

interface Written {
  text: string
  answered: ThreadComment | undefined
}

/** What people began and did not send before they closed the page, while the app runs: it waits there for them. */
const begun = new Map<string, Written>()

export interface Focusable {
  focus: () => void
}

/** What somebody is writing in the bar at the bottom. It stays until the server has taken it. `shown` runs once others can read it. */
export function useCommentField(send: CommentSource['send'], shown: () => void) {
  const session = useSession()
  /** Whoever loses the session here still is the one who wrote. */
  let writer = session.userInfo.id
  const { path, query } = usePage()
  const key = () => JSON.stringify([(writer = session.userInfo.id ?? writer), path, query])
  const draft = useDraft((): Written => ({ text: '', answered: undefined }), [], [['text', 'answered']])
  const { text, answered } = toRefs(draft)
  let element: Focusable | null = null

  // Put there as if it was typed now: a reload keeps only what was
  const goOn = () => text.value || Object.assign(draft, begun.get(key()))
  watch(() => session.userInfo.id, goOn, { immediate: true })

  function clear() {
    text.value = ''
    answered.value = undefined
    // The page may be closed by now
    begun.delete(key())
  }
  let review: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(review))
  onScopeDispose(() => (text.value ? begun.set(key(), { text: text.value, answered: answered.value }) : begun.delete(key())))

  const { busy, run } = useChange({
    rule: 'files',
    about: (written: string, comment?: ThreadComment) => [path, query, written, comment?.id],
    send,
    refusal: () => '发布失败，请稍后再试',
    done(_outcome, written, comment) {
      msg(comment ? '回复发布成功，待审核' : '评论发布成功，待审核')
      // Somebody may write on while the answer takes its time
      if (text.value === written) {
        clear()
        hideKeyboard()
      }
      clearTimeout(review)
      review = setTimeout(shown, 1600)
    },
  })

  return reactive({
    text,
    answered,
    busy,
    /** The field on the screen, while there is one. */
    standIn(input: Focusable | null) {
      element = input
    },
    write(written: string) {
      text.value = written
    },
    /** Turns the next text into an answer and brings the keyboard. */
    answer(comment: ThreadComment) {
      answered.value = comment
      element?.focus()
    },
    /** The next text stands for itself, unless an answer has been begun. */
    release() {
      if (!text.value) answered.value = undefined
    },
    send() {
      if (!session.hasLogin) push(loginPage)
      else if (!text.value) msg('内容不能为空')
      else void run(text.value, answered.value)
    },
  })
}

export type CommentField = ReturnType<typeof useCommentField>
