import type { HttpReply, PagedInside, Reply } from '@/api/request'
import type { Id, LikeState } from '@/api/types/common'

/** A comment or a reply, whatever it was written about. */
export interface ThreadComment {
  id: Id
  /** `type` 3: somebody without a page of their own. */
  author: { id?: Id; type?: number; name: string; avatar?: string | null }
  text: string
  time: string
  liked: boolean
  likes?: number
  replyCount: number
  /** The replies, when they came along. Otherwise they are asked for once somebody opens them. */
  replies?: ThreadComment[]
  /** On a reply: the comment at the head of its thread, and whom it answers, as people read it. */
  headId?: Id
  answers?: string
}

export const commentOrders = { hot: 0, latest: 1 } as const
export type CommentOrder = (typeof commentOrders)[keyof typeof commentOrders]

/** Where the comments on one thing come from and go to. */
export interface CommentSource {
  list: (page: number, order: CommentOrder) => Promise<HttpReply<PagedInside<ThreadComment>>>
  replies: (comment: ThreadComment, page: number, order: CommentOrder) => Promise<HttpReply<PagedInside<ThreadComment>>>
  /** `answered` is the comment or reply that the text answers. */
  send: (text: string, answered?: ThreadComment) => Promise<HttpReply<Reply>>
  remove: (comment: ThreadComment) => Promise<HttpReply<Reply>>
  /** Likes it, or takes the like back. */
  like: (comment: ThreadComment) => Promise<HttpReply<Reply<LikeState>>>
}

/** The same reply with other rows. */
export function mapRows<Row, Made>(reply: HttpReply<PagedInside<Row>>, make: (row: Row) => Made): HttpReply<PagedInside<Made>> {
  const { data: page } = reply.data
  return { ...reply, data: { ...reply.data, data: page && { ...page, data: page.data.map(make) } } }
}
