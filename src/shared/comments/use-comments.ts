import { onScopeDispose, reactive, ref, watch } from 'vue'
import { msg } from '@/runtime/feedback'
import { isAccepted, noAnswer } from '@/shared/changes/answer'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useSession } from '@/store/session'
import { commentOrders, type CommentOrder, type CommentSource, type ThreadComment } from './comment'
import { useCommentField } from './use-comment-field'

/** The comments on one thing, and what is being written there: for `CommentThread` and `CommentBar`. */
export function useComments(source: CommentSource, { immediate = true } = {}) {
  const order = ref<CommentOrder>(commentOrders.hot)
  const list = usePagedList((page) => source.list(page, order.value), { immediate })

  let later: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(later))
  const field = useCommentField(source.send, () => {
    clearTimeout(later)
    // Somebody may be answering by then
    later = setTimeout(() => void list.reload(), 1600)
  })

  /** Asks anew for what is there, for example when the page shows again. */
  function refresh() {
    field.release()
    return list.reload()
  }

  // Hearts are those of whoever is logged in
  const session = useSession()
  watch(() => session.userInfo.id, refresh)

  const sending = new Set<ThreadComment['id']>()
  /** The heart answers at once; then counts what the server says. */
  async function like(comment: ThreadComment) {
    if (sending.has(comment.id)) return
    sending.add(comment.id)
    const { liked } = comment
    const answer = source.like(comment)
    comment.liked = !liked
    const reply = await answer.then(
      ({ data }) => data,
      () => undefined,
    )
    // It may have arrived all the same: sent again, it would take the like back
    if (!reply) await list.reload()
    sending.delete(comment.id)
    comment.liked = liked
    if (!reply) {
      const seen = list.rows.flatMap((row) => [row, ...(row.replies ?? [])]).find(({ id }) => id === comment.id)
      return seen && seen.liked !== liked ? undefined : msg(noAnswer)
    }
    if (!isAccepted(reply) || !reply.data) return msg(reply.message)
    comment.liked = Number(reply.data.isLike) === 1
    comment.likes = reply.data.like_num
  }

  /** Whether the server has it no more, for a deletion whose answer got lost. `head` is the comment that a reply stands under. */
  async function isGone({ id }: ThreadComment, head?: ThreadComment): Promise<boolean> {
    for (let page = 1; ; page++) {
      const { data: found } = (await (head ? source.replies(head, page, order.value) : source.list(page, order.value))).data
      if (!found || found.data?.some((comment) => comment.id === id)) return false
      if (found.current_page >= found.last_page) return true
    }
  }

  return reactive({
    source,
    isGone,
    list,
    field,
    order,
    refresh,
    like,
    sortBy(by: CommentOrder) {
      order.value = by
      field.release()
      void list.restart()
    },
  })
}

export type Comments = ReturnType<typeof useComments>
