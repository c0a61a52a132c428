import { reactive } from 'vue'
import { useKept } from '@/runtime/memory'
import { isOn, isTurning, turnHeart } from '@/shared/changes/turn-heart'
import { onReturn } from '@/shared/loading/on-return'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { commentOrders, type CommentOrder, type CommentSource, type ThreadComment } from './comment'
import { useCommentField } from './use-comment-field'

/**
 * The comments on one thing, and what is being written there: for `CommentThread` and `CommentBar`. `counted` hears when
 * there is one more or less, for who tells how many there are.
 */
export function useComments(source: CommentSource, { immediate = true, counted = () => {} }: { immediate?: boolean; counted?: () => unknown } = {}) {
  const order = useKept<CommentOrder>('order of comments', commentOrders.hot)
  const list = usePagedList((page) => source.list(page, order.value), { immediate })

  const field = useCommentField(source.send, () => {
    // Somebody may be answering by now
    void list.reload()
    counted()
  })

  /** Asks anew for what is there. */
  function refresh() {
    field.release()
    return list.reload()
  }

  onReturn(field.release)

  /** The heart answers at once; then counts what the server says. */
  async function like(comment: ThreadComment) {
    const key = `comment ${comment.id}`
    if (isTurning(key)) return
    const { liked } = comment
    const before = { ...comment }
    comment.liked = !liked
    const state = await turnHeart(key, liked, {
      send: () => source.like(before),
      async look() {
        await list.reload()
        const seen = list.state !== 'failed' && list.rows.flatMap((row) => [row, ...(row.replies ?? [])]).find(({ id }) => id === comment.id)
        return seen ? { isLike: Number(seen.liked), like_num: seen.likes } : undefined
      },
    })
    comment.liked = state ? isOn(state) : liked
    comment.likes = state?.like_num ?? comment.likes
  }

  /** Whether the server has it no more, for a deletion whose answer got lost. `head` is the comment that a reply stands under. */
  async function isGone({ id }: ThreadComment, head?: ThreadComment): Promise<boolean> {
    for (let page = 1; ; page++) {
      const { data: found } = (await (head ? source.replies(head, page, order.value) : source.list(page, order.value))).data
      if (!found || found.data.some((comment) => comment.id === id)) return false
      // An empty page may come without both
      if (!(found.current_page < found.last_page)) return true
    }
  }

  return reactive({
    source,
    isGone,
    counted,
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
