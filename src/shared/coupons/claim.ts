import type { HttpReply, Reply } from '@/api/request'
import { msg } from '@/runtime/feedback'

/** Waits for the answer to a claim and tells it. Answers whether the coupons are the person's now. */
export async function claim(request: Promise<HttpReply<Reply>>, done: string): Promise<boolean> {
  const accepted = await request.then(
    ({ data: reply }) => reply.code === 0,
    () => false,
  )
  msg(accepted ? done : '领取失败')
  return accepted
}
