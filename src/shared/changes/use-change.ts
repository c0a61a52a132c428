import { hasInjectionContext } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { confirm, msg, withLoading } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { useSession } from '@/store/session'
import { wait } from '../time/wait'
import { standardRows, type PagedReply, type RowOf } from '../loading/use-paged-list'
import { useArrivalOfDrafts } from '../forms/sent-drafts'
import { heard, isAccepted, isSessionLost, noAnswer, noResult, wordsOf } from './answer'
import { briefDoubts, doubtsOf, fingerprint, type Doubt } from './doubts'
import { useOnce } from './use-once'

/** What became of a change. */
export interface Outcome<Body = Reply, Row = unknown> {
  done: boolean
  /** Absent when the answer got lost, and when the session did: then there is nothing to tell, as the login begins. */
  reply?: Body
  /** The new row, when the list told of it because the answer got lost. */
  row?: Row
  /** What there is to tell: the server's words, else those of the page, or that nobody answered. */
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
  /** It was filed where nobody can look, as a comment before its review or a booking: whoever sends the same after a lost answer is asked first. */
  | { rule: 'files' }
  /** A second time would undo it or be refused, as with a like, a claim, a deletion, or a code that is used up: the server is asked how it stands. */
  | { rule: 'asks'; isDone: (...values: Values) => Promise<boolean> }

export type Change<Values extends unknown[], Body extends Reply, List extends PagedReply> = Rule<Values, List> & {
  send: (...values: Values) => Promise<HttpReply<Body>>
  /**
   * What makes two changes the same one, wherever they are made: while nobody knows what became of the first, the
   * second waits for it. What adds something needs it only where the page's address and the values don't tell.
   */
  about?: (...values: Values) => unknown
  /** For endpoints that say in a way of their own that they agree. */
  accepts?: (reply: Body) => boolean
  /** What people read when the server refuses without a word, where "操作失败" says too little. */
  refusal?: (...values: NoInfer<Values>) => string
  /** Shown over the page until it is known what became of the change. */
  mask?: string
  /** What follows, also when it waits and closes the page: until it has ended no second tap counts. */
  done?: (outcome: Outcome<Body, RowOf<List>>, ...values: Values) => unknown
  /** Instead of showing the outcome's words. */
  failed?: (outcome: Outcome<Body, RowOf<List>>, ...values: Values) => unknown
}

/** Nobody waits longer for a list that only serves a lost answer. */
const longestLook = 1000
/** As long as that a request may still be on its way, though its page was closed. */
const onItsWay = 15_000
/** Whoever could not be told for that long decides for themselves. */
const patience = 60_000

/** Changes something on the server: once, however often somebody taps, and told as it is, also when the answer gets lost. */
export function useChange<Values extends unknown[], Body extends Reply, List extends PagedReply = PagedReply>(change: Change<Values, Body, List>) {
  type Row = RowOf<List>
  type Result = Outcome<Body, Row>
  const { send, about, accepts = isAccepted, refusal, mask, done, failed = ({ words }) => msg(words) } = change
  const masked = <Work>(work: () => Promise<Work>) => (mask === undefined ? work() : withLoading(work, mask))

  const noteArrival = useArrivalOfDrafts()

  // What would be there twice is remembered for the person, whatever becomes of the page
  const isNew = change.rule === 'adds' || change.rule === 'files'
  const page = isNew && hasInjectionContext() ? usePage() : undefined
  const isKept = !!page || !!about
  const brief = briefDoubts()
  const doubts = () => (isKept ? doubtsOf(useSession().userInfo.id) : brief)
  const whatIs = (values: Values) => fingerprint(about ? about(...values) : isNew ? [page?.path, page?.query, values] : '')
  const from = fingerprint(page?.path ?? '')
  /** What this page itself sent last, to the letter: `about` may leave something out. */
  let own = ''

  const keyOf = (row: Row) => (change.rule === 'adds' && change.rowKey ? change.rowKey(row) : (row as { id?: unknown }).id)
  const rowsOf = async (call: Promise<HttpReply<List>>) => standardRows<List, Row>((await call).data)

  /** The rows before the change: by them a new one is told, if its answer gets lost. */
  async function look(list: Promise<HttpReply<List>>): Promise<unknown[] | undefined> {
    const rows = await Promise.race([rowsOf(list).catch(() => undefined), wait(longestLook)])
    return rows?.map(keyOf)
  }

  /** The change as the server has it; rejects when the server can't be asked, or its rows don't tell. */
  async function find(values: Values, known?: unknown[]): Promise<Result | undefined> {
    if (change.rule === 'asks') return (await change.isDone(...values)) ? { done: true, words: '' } : undefined
    if (change.rule === 'overwrites') return undefined
    if (change.rule === 'files') throw new Error('Nobody can look')
    const fitting = (await rowsOf(change.list(...values))).filter((one) => change.isIt(one, ...values))
    if (!known && fitting.length) throw new Error('Each of them may have been there before')
    const row = fitting.find((one) => !known?.includes(keyOf(one)))
    return row && { done: true, row, words: '' }
  }
  /** What was made is not taken for another one that got lost, such as the same for another day. */
  async function tellApart(values: Values, { row }: Result) {
    const kept = doubts()
    if (change.rule !== 'adds' || !kept.areLeft(from)) return
    const made = row ?? (await find(values, []).catch(() => undefined))?.row
    if (made) kept.tellApart(from, keyOf(made))
  }
  const unsure: Result = { done: false, words: change.rule === 'files' ? mayBeFiled : change.rule === 'adds' || about ? noResult : noAnswer }

  /** What became of an earlier one, before the same is sent again; nothing when it may be sent. */
  async function outcomeOf(values: Values, { known, at }: Doubt): Promise<Result | undefined> {
    if (change.rule === 'files') return (await confirm(again)) ? undefined : { done: false, words: '' }
    const found = await masked(() => find(values, known).catch(() => null))
    const age = Date.now() - at
    const isOwn = own === fingerprint(values)
    const isAdded = change.rule === 'adds'
    if (found) return isAdded && !isOwn && (await confirm(wasMade)) ? undefined : found
    if (found === undefined) return isAdded && !isOwn && age < onItsWay ? unsure : undefined
    if (!isAdded || age < patience) return unsure
    return (await confirm(mayBeMade)) ? undefined : { done: false, words: '' }
  }

  async function make(values: Values, of: string, former?: Doubt): Promise<Result> {
    const known = change.rule === 'adds' ? ((await look(change.list(...values))) ?? former?.known) : []

    // Before it is sent: the page may be closed or loaded anew while it waits
    const kept = doubts()
    own = fingerprint(values)
    if (change.rule !== 'overwrites') kept.add({ of, known, at: Date.now(), from })
    const attempt = () => heard(send(...values))
    const reply = (await attempt()) ?? (change.rule === 'overwrites' ? await attempt() : undefined)
    const answer: Result | undefined = reply && answerIn(reply, values)
    // A refusal may only mean that the one before has arrived after all
    const found = answer?.done || (answer && !former) ? undefined : await find(values, known).catch(() => null)
    const outcome = found ?? answer
    if (outcome) kept.forget(of)
    return outcome ?? (found === null ? unsure : { done: false, words: noAnswer })
  }

  function answerIn(reply: Body, values: Values): Result {
    const isDone = accepts(reply)
    if (!isDone && isSessionLost(reply)) return { done: false, words: '' }
    return { done: isDone, reply, words: isDone ? (reply.message ?? '') : wordsOf(reply, refusal?.(...values)) }
  }

  const { busy, run } = useOnce(async (...values: Values) => {
    const of = whatIs(values)
    const former = doubts().find(of)
    const earlier = former && (await outcomeOf(values, former))
    if (earlier?.done) doubts().forget(of)
    const outcome = earlier ?? (await masked(() => make(values, of, former)))
    if (outcome.done) {
      noteArrival()
      void tellApart(values, outcome)
    }
    await (outcome.done ? done : failed)?.(outcome, ...values)
    return outcome
  })

  return {
    busy,
    run,
    /** Whether this was sent, also from another page, and nobody knows what became of it. */
    isInDoubt: (...values: Values) => !!doubts().find(whatIs(values)),
  }
}

const wasMade = { text: '刚才已经提交成功，只是手机没有收到消息。还要再提交一次吗？', cancelText: '不用了', confirmText: '再提交一次', isRisky: true }
const mayBeFiled = '没有收到结果，可能已经提交成功'
const again = {
  text: '刚才可能已经提交成功，只是手机没有收到消息。还要再提交一次吗？',
  cancelText: '不用了',
  confirmText: '再提交一次',
  isRisky: true,
}
const mayBeMade = {
  text: '刚才可能已经提交成功，只是手机没有收到消息。请先查看记录，以免重复。',
  cancelText: '先不提交',
  confirmText: '仍要提交',
  isRisky: true,
}
