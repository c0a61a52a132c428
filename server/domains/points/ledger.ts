/*
 * Answers a signed-in member's Dewbit entries of the last 90 days in pages of 15, put into display
 * text, beside the balance from dewbitOf, which the 90-day cut does not touch.
 */
import type { LedgerRow } from '@/api/types/points'
import { get, signedIn } from '../../frame/endpoints'
import { pageOf, ok } from '../../frame/reply'
import { dewbitEntriesOf, dewbitOf, timeToSpend, type DewbitEntry } from '../../records/dewbit'
import { dateText, dateTimeText, day } from '../../records/times'

const timeToSee = 90 * day

/**
 * A positive amount gets a plus sign, type 1 and an expiry date; zero or less gets type 2 and an
 * empty expired_time.
 */
const rowOf = ({ id, integral, source, at }: DewbitEntry): LedgerRow => ({
  id,
  source,
  created_at: dateTimeText(at),
  integral: integral > 0 ? `+${integral}` : String(integral),
  type: { value: integral > 0 ? 1 : 2 },
  expired_time: integral > 0 ? `${dateText(at + timeToSpend)} 到期` : '',
})

/** What came and went lately, under the whole balance. */
export const ledger = get(
  '/mall/integraldetail',
  signedIn(({ world, userId, params }) => {
    const entries = dewbitEntriesOf(world, userId).filter(({ at }) => at > world.now() - timeToSee)
    const { rows, ...paging } = pageOf(entries, params, 15)
    return ok({ ...paging, total_integral: dewbitOf(world, userId), data: rows.map(rowOf) })
  }),
)
