import type { HttpReply, Reply } from '@/api/request'
import { msg, withLoading } from '@/runtime/feedback'
import { standardRows, type PagedReply, type RowOf } from '../loading/use-paged-list'
import { useArrivalOfDrafts } from '../forms/sent-drafts'
import { isAccepted, noAnswer } from './answer'
import { useOnce } from './use-once'

/** What became of a change. */
export interface Outcome<Body = Reply, Row = unknown> {
  done: boolean
  /** Absent when the answer got lost. */
  reply?: Body
  /** The new row, when the list told of it because the answer got lost. */
  row?: Row
  /** The server's own words, or that nobody answered. */
  words: string
}

/** When no answer comes, the change may have been made all the same: it must be neither told as failed nor made twice. */
type Rule<Values extends unknown[], List extends PagedReply> =
  /** The same again does no harm, as with a profile: it is sent a second time. */
  | { rule: 'overwrites' }
  /** It was made when the list has a fitting row that was not there before the tap. With other values it is another change. */
  | {
      rule: 'adds'
      /** Asks for the page of the list where the new row would stand. */
      list: (...values: Values) => Promise<HttpReply<List>>
      /** Whether a row is what was sent. Compare only what arrives exactly as it was typed. */
      isIt: (row: RowOf<List>, ...values: Values) => boolean
      /** What tells a row from all others, where that is not its `id`. */
      rowKey?: (row: RowOf<List>) => unknown
    }
  /** A second time would undo it or be refused, as with a like, a claim, a deletion, or a code that is used up: the server is asked how it stands. */
  | { rule: 'toggles'; isDone: (...values: Values) => Promise<boolean> }

export type Change<Values extends unknown[], Body extends Reply, List extends PagedReply> = Rule<Values, List> & {
  send: (...values: Values) => Promise<HttpReply<Body>>
  /** For endpoints that say in a way of their own that they agree. */
  accepts?: (reply: Body) => boolean
  /** Shown over the page until it is known what became of the change. */
  mask?: string
  /** What follows, also when it waits and closes the page: until it has ended no second tap counts. */
  done?: (outcome: Outcome<Body, RowOf<List>>, ...values: Values) => unknown
  /** Instead of showing the outcome's words. */
  failed?: (outcome: Outcome<Body, RowOf<List>>, ...values: Values) => unknown
}

/** Changes something on the server: once, however often somebody taps, and told as it is, also when the answer gets lost. */
export function useChange<Values extends unknown[], Body extends Reply, List extends PagedReply = PagedReply>(change: Change<Values, Body, List>) {
  type Row = RowOf<List>
  const { send, accepts = isAccepted, mask, done, failed = ({ words }) => msg(words) } = change

  const noteArrival = useArrivalOfDrafts()

  /** What the last change was made with, when its answer got lost and it was not found: it may still arrive. */
  let lost: string | undefined
  let known = new Set<unknown>()

  const keyOf = (row: Row) => (change.rule === 'adds' && change.rowKey ? change.rowKey(row) : (row as { id?: unknown }).id)
  const rowsOf = async (call: Promise<HttpReply<List>>) => standardRows<List, Row>((await call).data)

  /** The change as the server has it; rejects when the server can't be asked. */
  async function find(values: Values): Promise<Outcome<Body, Row> | undefined> {
    if (change.rule === 'toggles') return (await change.isDone(...values)) ? { done: true, words: '' } : undefined
    if (change.rule === 'overwrites') return undefined
    const row = (await rowsOf(change.list(...values))).find((one) => !known.has(keyOf(one)) && change.isIt(one, ...values))
    return row && { done: true, row, words: '' }
  }

  async function make(values: Values): Promise<Outcome<Body, Row>> {
    const wanted = change.rule === 'adds' ? JSON.stringify(values) : ''
    try {
      if (lost === wanted) {
        const found = await find(values)
        if (found) return found
      } else {
        // What was changed since the lost one is not in the row that it may have made
        if (change.rule === 'adds') known = new Set((await rowsOf(change.list(...values))).map(keyOf))
        lost = undefined
      }
    } catch {
      // Nothing was sent
      return { done: false, words: noAnswer }
    }

    const attempt = () => answerTo(send(...values), accepts)
    let answer = await attempt()
    if (!answer && change.rule === 'overwrites') answer = await attempt()
    if (answer?.done) return answer
    // A refusal may only mean that the one before has arrived after all
    const found = answer && lost === undefined ? undefined : await find(values).catch(() => undefined)
    lost = answer || found ? undefined : wanted
    return found ?? answer ?? { done: false, words: noAnswer }
  }

  return useOnce(async (...values: Values) => {
    const outcome = await (mask === undefined ? make(values) : withLoading(() => make(values), mask))
    if (outcome.done) {
      lost = undefined
      noteArrival()
    }
    await (outcome.done ? done : failed)?.(outcome, ...values)
    return outcome
  })
}

/** What the server said; nothing when no answer came, or one of a server that broke down on the way. */
async function answerTo<Body extends Reply>(call: Promise<HttpReply<Body>>, accepts: (reply: Body) => boolean): Promise<Outcome<Body, never> | undefined> {
  try {
    const { data: reply } = await call
    const isDone = accepts(reply)
    return { done: isDone, reply, words: reply.message || (isDone ? '' : refused) }
  } catch (reason) {
    const { statusCode = 0, data: reply } = reason as HttpReply<Body>
    return statusCode >= 400 && statusCode < 500 ? { done: false, reply, words: reply?.message || refused } : undefined
  }
}

const refused = '操作失败，请重试'
