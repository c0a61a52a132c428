import type { HttpReply, Reply } from '@/api/request'
import { confirm, msg } from '@/runtime/feedback'
import { wait } from '@/shared/time/wait'

/** Whether the server did what it was asked. By which marker it tells so differs; `read.ts` makes one `code` of it. */
export const isAccepted = ({ code }: { code?: number }): boolean => !code

/** What people read when the server can't be reached. */
export const noAnswer = '网络异常，请稍后再试'
/** Where something may have been done all the same, and doing it twice would cost. */
export const noResult = '没有收到结果，请先查看记录'
/** Says so, with the way to where they can see it. */
export async function tellNoResult(showRecords: () => unknown) {
  if (await confirm({ text: noResult, confirmText: '查看记录', cancelText: '知道了' })) showRecords()
}
/** What people read when the server refused without a word, and the page has no words of its own for it. */
export const refused = '操作失败，请重试'

/** A refusal may list all that is wrong: people read the first of it. */
export function inFirstWords<Body extends { message?: string | string[] }>(answer: HttpReply<Body>): HttpReply<Body & { message: string }> {
  return { ...answer, data: { ...answer.data, message: [answer.data.message].flat()[0] ?? '' } }
}

/**
 * What the server said, also when it refused by an HTTP status. Nothing when nobody knows what became of the call: no
 * answer came, or one of a server or gateway that broke down over it, or of a network that answers in the server's place.
 */
export async function heard<Body extends object>(call: Promise<HttpReply<Body>>): Promise<Body | undefined> {
  const { statusCode = 0, data } = await call.then(
    ({ data }) => ({ statusCode: 200, data }),
    (reason: Partial<HttpReply<Body>> | undefined) => reason ?? {},
  )
  const body: Partial<Reply> | undefined = typeof data === 'object' && data !== null ? data : undefined
  if (statusCode === 200) return body as Body | undefined
  if (statusCode < 400 || statusCode >= 500 || statusCode === timedOut) return undefined
  const message = body?.message || (statusCode === tooMany ? '操作太频繁，请稍后再试' : '')
  // 401 would say that the login has begun: no HTTP status alone starts it
  return { ...body, message, code: body?.code || (statusCode === unauthorized ? 1 : statusCode), data: undefined } as Body
}
const unauthorized = 401
const timedOut = 408
const tooMany = 429

/** The body of a reply. When none came, the person is told and there is nothing to go on with. */
export async function answerOf<Body extends object>(call: Promise<HttpReply<Body>>): Promise<Body | undefined> {
  const reply = await heard(call)
  if (!reply) msg(noAnswer)
  return reply
}

export const isSessionLost = ({ code }: { code?: number }): boolean => code === 401

/** What to tell of a refusal: the server's words, else the page's `own`. A lost session needs none: the login begins by itself. */
export const wordsOf = (refusal: { code?: number; message?: string }, own = refused): string => refusal.message || (isSessionLost(refusal) ? '' : own)

/** What is asked before a change only to make it better, such as what another phone has saved: without it the change is made as well. */
export const inTime = <Answer>(asked: Promise<Answer>): Promise<Answer | undefined> =>
  Promise.race([asked.catch(() => undefined), wait(longestWait).then(() => undefined)])
const longestWait = 3000
