import { isMobile } from '@/shared/login/phone-number'

/** Who comes to the treatment, as typed. */
export interface Buyer {
  groupName: string
  groupPhone: string
  /** Province and city. */
  groupAddress: string
}

/** The first thing that is missing or wrong; empty when the order can go on. */
export function buyerProblem({ groupName, groupPhone, groupAddress }: Buyer): string {
  if (!groupName) return '请填写姓名'
  if (!groupPhone) return '手机号不能为空'
  if (!isMobile(groupPhone)) return '手机号格式有误'
  return groupAddress ? '' : '请填写收货地址'
}
