import { hasInjectionContext } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { networkType } from '@/phone/network'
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

/** Nobody waits longer for a list that only serves a lost answer: it may come while the change is on its way. */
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
  async function rowsOf(call: Promise<HttpReply<List>>): Promise<Row[]> {
    const { data: list } = await call
    if (!isAccepted(list)) throw new Error('Nobody knows what stands there')
    return standardRows<List, Row>(list)
  }

  /** The rows before the change: by them a new one is told, if its answer gets lost. Nothing when the list can't be had. */
  const look = (values: Values) =>
    change.rule === 'adds'
      ? rowsOf(change.list(...values))
          .then((rows) => rows.map(keyOf))
          .catch(() => undefined)
      : undefined

  /** The change as the server has it; rejects when the server can't be asked, or its rows don't tell. */
  async function find(values: Values, { known, isLate }: Pick<Doubt, 'known' | 'isLate'>): Promise<Result | undefined> {
    if (change.rule === 'asks') return (await change.isDone(...values)) ? { done: true, words: '' } : undefined
    if (change.rule === 'overwrites') return undefined
    if (change.rule === 'files') throw new Error('Nobody can look')
    const fitting = (await rowsOf(change.list(...values))).filter((one) => change.isIt(one, ...values))
    const row = known && fitting.find((one) => !known.includes(keyOf(one)))
    if (!row && fitting.length && (!known || isLate)) throw new Error('Each of them may be the new one, or have been there before')
    return row && { done: true, row, words: '' }
  }
  /** What was made is not taken for another one that got lost, such as the same for another day. */
  async function tellApart(values: Values, { row }: Result) {
    const kept = doubts()
    if (change.rule !== 'adds' || !kept.areLeft(from)) return
    const made = row ?? (await find(values, { known: [] }).catch(() => undefined))?.row
    if (made) kept.tellApart(from, keyOf(made))
  }
  const unsure: Result = { done: false, words: change.rule === 'files' ? mayBeFiled : change.rule === 'adds' || about ? noResult : noAnswer }

  /** What became of an earlier one, before the same is sent again; nothing when it may be sent. */
  async function outcomeOf(values: Values, former: Doubt): Promise<Result | undefined> {
    if (change.rule === 'files') return (await confirm(again)) ? undefined : { done: false, words: '' }
    const found = await masked(() => find(values, former).catch(() => null))
    const age = Date.now() - former.at
    const isOwn = own === fingerprint(values)
    const isAdded = change.rule === 'adds'
    if (found === undefined) {
      // Where none looks like it, each that does so later is new
      former.known ??= []
      return isAdded && !isOwn && age < onItsWay ? unsure : undefined
    }
    if (found && (!isAdded || isOwn)) return found
    if (!found && (!isAdded || age < patience)) return unsure
    if (!(await confirm(found ? wasMade : mayBeMade))) return found ?? { done: false, words: '' }
    // The next one is another row than the former, which may be there by now
    former.known = former.isLate = undefined
    return undefined
  }

  async function make(values: Values, of: string, former?: Doubt): Promise<Result> {
    // The list was just asked about the former one: what has come since is that one, or this
    const before = former?.known ? undefined : look(values)
    const known = former?.known ?? (await Promise.race([before, wait(longestLook).then(() => undefined)]))
    // What never leaves the phone is no doubt
    if ((await networkType()) === 'none') return { done: false, words: noAnswer }

    // Before it is sent: the page may be closed or loaded anew while it waits
    const kept = doubts()
    own = fingerprint(values)
    const doubt: Doubt = { of, known, isLate: former?.isLate, at: Date.now(), from }
    if (change.rule !== 'overwrites') kept.add(doubt)
    const late =
      !known &&
      before?.then((rows) => {
        Object.assign(doubt, { known: rows, isLate: true })
        if (kept.find(of)?.at === doubt.at) kept.add(doubt)
      })

    const attempt = () => heard(send(...values))
    const reply = (await attempt()) ?? (change.rule === 'overwrites' ? await attempt() : undefined)
    const answer: Result | undefined = reply && answerIn(reply, values)
    // A refusal may only mean that the one before has arrived after all
    const isTold = answer?.done || (answer && !former)
    if (!isTold) await late
    const found = isTold ? undefined : await find(values, doubt).catch(() => null)
    const outcome = found ?? answer
    if (outcome && found !== null) kept.forget(of)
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
