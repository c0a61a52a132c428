/*
 * Puts an owner's new or changed technicians through the shared submission steps, so they reach
 * the technicians table only after passing. submissionKind does the filing and deciding; the code
 * here supplies the name, the applying step and two earlier examples.
 */
import type { World } from '../world'
import { technicians, techniciansOf, type Technician } from './shops'
import { reviewStatus, submissionKind, type Submission } from './submissions'
import { without } from './table'
import { daysAgo } from './times'

/** What a shop's owner can say about somebody who works there. */
export type TechnicianDetails = Omit<Technician, 'id' | 'store_id' | 'works'>

export const technicianSubmissions = submissionKind<TechnicianDetails>({
  name: ({ name }) => `技师「${name}」`,
  apply(world, submission) {
    const known = technicians(world).find(submission.table_id)
    // Overwrites only the submitted details, so id, store_id and works stay. If no technician is
    // found, one is added and its new id goes into the submission.
    if (known) Object.assign(known, submission.content)
    else submission.table_id = technicians(world).add({ ...submission.content, store_id: submission.store_id, works: [] }).id
  },
  seeds: earlierSubmissions,
})

/** What the owner whom people can log in as has sent before. */
function earlierSubmissions(world: World): Submission<TechnicianDetails>[] {
  const [first, second] = techniciansOf(world, 1)
  // The examples need two technicians; with fewer the history starts empty.
  if (!first || !second) return []
  const sent = (technician: Technician, days: number) => {
    const created_at = daysAgo(world, days)
    // A copy, so later changes to the technician's fields leave this record as it was sent.
    const content = without(technician, 'id', 'store_id', 'works')
    // Decided 30,000 seconds after sending, which is 8 hours 20 minutes.
    return { store_id: 1, table_id: technician.id, content, created_at, approve_at: created_at + 30_000_000 }
  }
  return [
    { id: 1, ...sent(first, 80), status: reviewStatus.passed, remark: '' },
    {
      id: 2,
      ...sent({ ...second, desc: `${second.desc}想约的客人加我微信。` }, 9),
      status: reviewStatus.refused,
      remark: '简介里不能出现微信等联系方式，请去掉后再提交。',
    },
  ]
}
