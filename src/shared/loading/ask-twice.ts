import type { HttpReply } from '@/api/request'

const pause = 500

/** Nothing came back. Who has waited until the time was up is told at once. */
const isLost = (reason: unknown) => {
  const { errMsg, statusCode } = (reason ?? {}) as Partial<HttpReply<unknown>>
  return errMsg !== undefined && statusCode === undefined && !errMsg.includes('timeout')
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
