import type { HttpReply } from '@/api/request'

const pause = 500

type Failure = Partial<HttpReply<unknown>> | undefined

/** Who has waited so long is told at once. */
export const isTimeUp = (reason: unknown) => !!(reason as Failure)?.errMsg?.includes('timeout')

/** Nothing came back. */
const isLost = (reason: unknown) => {
  const { errMsg, statusCode } = (reason as Failure) ?? {}
  return errMsg !== undefined && statusCode === undefined && !isTimeUp(reason)
}

/** In a train single calls get lost: one is sent again after a moment, before anybody has to tap. Only for what changes nothing. */
export async function askTwice<Reply>(ask: () => Promise<Reply>, isWanted: () => boolean): Promise<Reply> {
  try {
    return await ask()
  } catch (reason) {
    if (!isLost(reason)) throw reason
    await new Promise((resolve) => setTimeout(resolve, pause))
    if (!isWanted()) throw reason
    return ask()
  }
}
