import type { Rule } from '@/shared/forms/use-faults'
import { isMobile } from '@/shared/login/phone-number'

/** Who comes to the treatment, as typed. */
export interface Buyer {
  groupName: string
  groupPhone: string
  /** Province and city. */
  groupAddress: string
}

export const buyerRules: readonly Rule<Buyer>[] = [
  ['groupName', '请填写姓名'],
  ['groupPhone', '手机号不能为空'],
  ['groupPhone', '手机号格式有误', ({ groupPhone }) => !isMobile(groupPhone)],
  ['groupAddress', '请填写收货地址'],
]
