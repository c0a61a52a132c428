import type { HttpReply } from '@/api/request'

/**
 * For endpoints that only know a toggle: has it end as the person wants it. It may have stood otherwise than the screen
 * said, for example after a tap in another window. Then the first one did the opposite, and a second one makes up for it.
 */
export async function toggleTo<Body>(toggle: () => Promise<HttpReply<Body>>, isOpposite: (reply: Body) => boolean): Promise<HttpReply<Body>> {
  const reply = await toggle()
  return isOpposite(reply.data) ? toggle() : reply
}
