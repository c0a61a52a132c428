import { perWorld, type World } from '../world'
import { notify } from './notifications'
import { askForReview } from './reviews'
import { shops } from './shops'
import { Table } from './table'

/** Something that a shop's owner wants customers to see. It counts once the platform has looked at it. Times are milliseconds. */
export interface Submission<Content> {
  id: number
  store_id: number
  /** The record that it changes; 0 for a new one. */
  table_id: number
  content: Content
  status: ReviewStatus
  /** Why it was refused. */
  remark: string
  created_at: number
  /** 0 while it waits. */
  approve_at: number
}

export const reviewStatus = { waiting: 0, passed: 1, withdrawn: 8, refused: 9 } as const
/** What an owner can look through, the latest state first. */
export const reviewTabs = [
  { value: reviewStatus.waiting, name: '待审核' },
  { value: reviewStatus.refused, name: '不通过' },
  { value: reviewStatus.passed, name: '已通过' },
]
export type ReviewStatus = (typeof reviewStatus)[keyof typeof reviewStatus]

interface Kind<Content> {
  /** What the owner is told about: "商品「基础补水护理」". */
  name: (content: Content) => string
  /** Lets customers see it. A text says why that can't be done any more. */
  apply: (world: World, submission: Submission<Content>) => string | void
  seeds?: (world: World) => Submission<Content>[]
}

/** All submissions of one kind: products, technicians, or the shop's own details. */
export function submissionKind<Content>({ name, apply, seeds }: Kind<Content>) {
  const table = perWorld((world) => new Table(seeds?.(world) ?? []))

  /** Newest first. */
  const of = (world: World, storeId: number) =>
    table(world)
      .all.filter(({ store_id }) => store_id === storeId)
      .toSorted((one, other) => other.created_at - one.created_at || other.id - one.id)

  const waiting = (world: World, storeId: number) => of(world, storeId).filter(({ status }) => status === reviewStatus.waiting)

  function decide(world: World, submission: Submission<Content>, refusal: string) {
    if (submission.status !== reviewStatus.waiting) return
    const remark = refusal || apply(world, submission) || ''
    Object.assign(submission, { status: remark ? reviewStatus.refused : reviewStatus.passed, remark, approve_at: world.now() })
    const what = name(submission.content)
    const owner = shops(world).find(submission.store_id)?.user_id
    if (owner)
      notify(world, owner, { notification_type: 'content', content: remark ? `${what}没有通过审核：${remark}` : `${what}通过了审核，顾客现在可以看到。` })
  }

  return {
    of,
    find: (world: World, storeId: number, id: number) => of(world, storeId).find((submission) => submission.id === id),
    /** Whether a change of this record is being looked at. */
    isWaiting: (world: World, storeId: number, tableId: number) => waiting(world, storeId).some(({ table_id }) => table_id === tableId),
    /** Nothing while another change of the same record waits. Sent again because its answer got lost, it is still the same one. */
    file(world: World, sent: Pick<Submission<Content>, 'store_id' | 'table_id' | 'content'>): Submission<Content> | undefined {
      const earlier = waiting(world, sent.store_id).filter(({ table_id }) => table_id === sent.table_id)
      const same = earlier.find(({ content }) => JSON.stringify(content) === JSON.stringify(sent.content))
      if (same || (sent.table_id && earlier.length)) return same
      const submission = table(world).add({ ...sent, status: reviewStatus.waiting, remark: '', created_at: world.now(), approve_at: 0 })
      askForReview(world, (refusal) => decide(world, submission, refusal))
      return submission
    },
    /** True when it is withdrawn now. What was decided stays. */
    withdraw(submission: Submission<Content>): boolean {
      if (submission.status === reviewStatus.waiting) submission.status = reviewStatus.withdrawn
      return submission.status === reviewStatus.withdrawn
    },
  }
}
