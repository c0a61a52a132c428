import type { MyCentre } from '@/api/types/accounts'
import { getMyDetails } from '@/api/user-centre'
import { hideLoading, msg, showLoading } from '@/runtime/feedback'
import { heard, noAnswer, wordsOf } from '@/shared/changes/answer'

/**
 * Asks the server whether somebody is logged in, and goes on for them. For a guest the login begins by itself, and
 * takes the indicator down; other refusals are told. Answers whether the work was done.
 */
export async function forMember(work: (details: MyCentre | null) => unknown): Promise<boolean> {
  showLoading({ title: '' })
  const reply = await heard(getMyDetails())
  if (reply?.code === 401) return false
  try {
    if (reply?.code === 0) await work(reply.data ?? null)
    else msg(reply ? wordsOf(reply) : noAnswer)
  } finally {
    hideLoading()
  }
  return reply?.code === 0
}
