import type { HttpReply } from '@/api/request'
import { msg } from '@/runtime/feedback'

/** What people read when the server can't be reached. */
export const noAnswer = '网络异常，请稍后再试'

/** Endpoints carry one of two markers, some both, a few none; the one that says 0 counts. */
export function isAccepted({ code, status_code }: { code?: number; status_code?: number }): boolean {
  const markers = [code, status_code].filter((marker) => marker !== undefined)
  return markers.length === 0 || markers.some((marker) => Number(marker) === 0)
}

/** A refusal may list all that is wrong: people read the first of it. */
export function inFirstWords<Body extends { message?: string | string[] }>(answer: HttpReply<Body>): HttpReply<Body & { message: string }> {
  return { ...answer, data: { ...answer.data, message: [answer.data.message].flat()[0] ?? '' } }
}

/** The body of a reply. When none came, the person is told and there is nothing to go on with. */
export async function answerOf<Body>(call: Promise<HttpReply<Body>>): Promise<Body | undefined> {
  try {
    return (await call).data
  } catch {
    msg(noAnswer)
    return undefined
  }
}
