/*
 * Gives evaluations, articles and diaries the same four endpoints: list, add, remove and like.
 * threadEndpoints builds them from a description of one kind and leaves the decisions to the
 * shared comment rules. One path lists two things: the heads with a few replies each or, when a
 * comment_id is sent, all replies to that head in pages.
 */
import type { Comment } from '@/api/types/content'
import { get, post, signedIn } from '../../frame/endpoints'
import { pagedInside, pageOf, withRows } from '../../frame/reply'
import { commentRow } from '../../records/comments'
import { addComment, latestFirst, likeComment, mostLikedFirst, removeComment, thread } from './rules'

interface Thread {
  /**
   * Has to be a key of `find` in the rules; otherwise lists stay empty and new comments are
   * refused.
   */
  type: string
  /** The parameter that names what was commented. */
  idField: 'id' | 'article_id' | 'diary_id'
  paths: {
    list: '/good/appraise/commentlist' | '/article/commentlist' | '/diary/comment_list'
    add: '/good/appraise/comment' | '/article/comment' | '/diary/comment'
    remove: '/good/appraise/commentdel' | '/article/delcomment' | '/diary/comment_del'
    like: '/good/appraise/commentlike' | '/article/likecomment' | '/diary/comment_like'
  }
  /** People choose the order: `orderby` 0 is the hottest first. */
  sorted?: boolean
}

/** So many replies come along with their comment. */
const embedded = 3

/** Evaluations, posts and diaries are commented in the same way, each under paths of its own. */
const threadEndpoints = ({ type, idField, paths, sorted = false }: Thread) => [
  get(paths.list, (call) => {
    const { world, params } = call
    const all = thread(call, type, params.number(idField))
    // The swapped arguments turn latestFirst round, so replies read from the oldest to the newest.
    // Asked for 0, it gives the heads, since that is their comment_id.
    const repliesTo = (id: number) => all.filter(({ comment_id }) => comment_id === id).toSorted((one, other) => latestFirst(other, one))
    const rowOf = (comment: (typeof all)[number]): Comment => commentRow(call, comment)

    const head = params.number('comment_id')
    // An empty comment_id, as the form sends it, leads past this branch to the heads.
    if (head) {
      const page = pageOf(repliesTo(head), params)
      return pagedInside(withRows(page, rowOf))
    }
    // Sorts the heads anew, as repliesTo has them oldest first. For articles an `orderby` of 0
    // puts the most liked first and 1 the latest; for the other kinds it is ignored and the latest
    // come first.
    const page = pageOf(repliesTo(0).toSorted(sorted && !params.number('orderby') ? mostLikedFirst(world) : latestFirst), params)
    return pagedInside(
      withRows(page, (comment) => {
        const replies = repliesTo(comment.id)
        // The count covers all replies, the embedded ones are the oldest three: five replies give
        // commentnums 5 and three rows.
        return { ...rowOf(comment), commentnums: replies.length, chlidrens: replies.slice(0, embedded).map(rowOf) }
      }),
    )
  }),

  post(
    paths.add,
    signedIn((call) => addComment(call, type, call.params.number(idField), call.params.number('comment_id'))),
  ),
  post(
    paths.remove,
    signedIn((call) => removeComment(call, call.params.number('id'))),
  ),
  post(
    paths.like,
    signedIn((call) => likeComment(call, call.params.number('id'))),
  ),
]

export const threads = [
  ...threadEndpoints({
    type: 'evaluation',
    idField: 'id',
    paths: { list: '/good/appraise/commentlist', add: '/good/appraise/comment', remove: '/good/appraise/commentdel', like: '/good/appraise/commentlike' },
  }),
  ...threadEndpoints({
    type: 'article',
    idField: 'article_id',
    paths: { list: '/article/commentlist', add: '/article/comment', remove: '/article/delcomment', like: '/article/likecomment' },
    sorted: true,
  }),
  ...threadEndpoints({
    type: 'diary',
    idField: 'diary_id',
    paths: { list: '/diary/comment_list', add: '/diary/comment', remove: '/diary/comment_del', like: '/diary/comment_like' },
  }),
]
