import type { HttpReply, Reply } from '@/api/request'
import { isAccepted } from '@/shared/changes/answer'

/** About albums the server says in `data` that something is done, and in `message` why not. Now both stand in `message`. */
export const spoken = (call: Promise<HttpReply<Reply<string>>>) =>
  call.then((reply) => ({ ...reply, data: { ...reply.data, message: (isAccepted(reply.data) ? reply.data.data : reply.data.message) ?? '' } }))
