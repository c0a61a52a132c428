import { companyReserve } from '@/api/hospital'
import type { Reservation } from '@/api/types/hospital'
import { msg, withLoading } from '@/runtime/feedback'

/** Announces a visit. Answers what the server said; nothing when no answer came, though the clinic may have the booking. */
export async function reserve(visit: Reservation) {
  try {
    return (await withLoading(() => companyReserve({ ...visit }), '正在预约')).data
  } catch {
    msg('没有收到答复，请到“我的预约”查看是否成功', 3000)
    return undefined
  }
}
