import { notify } from '../../records/notifications'
import { askForReview } from '../../records/reviews'
import type { Table } from '../../records/table'
import type { World } from '../../world'

interface Reviewed {
  id: number
  /** 1 approved, 0 not. */
  is_audit: number
  /** What the author reads beside it until it is approved. */
  audit_note?: string
}

/** Until the platform has looked at it, only its author sees what was written. `name` is what the author is told about: "日记《第四天》". */
export function review<Row extends Reviewed>(world: World, table: Table<Row>, written: Row, author: number, name: string, approved: () => void = () => {}) {
  askForReview(world, (refusal) => {
    // Its author has deleted it meanwhile
    if (!table.find(written.id)) return
    written.is_audit = Number(!refusal)
    if (written.audit_note !== undefined) written.audit_note = refusal && `未通过：${refusal}`
    if (!refusal) approved()
    notify(world, author, { notification_type: 'content', content: refusal ? `你的${name}没有通过审核：${refusal}` : `你的${name}通过了审核。` })
  })
}
