import { printMoney, toCents } from '@/shared/money'

/** Why this much can't be taken out; nothing when it can. */
export function amountFault(typed: string, available: string | number): string | undefined {
  if (toCents(typed) < 100) return '提现金额必须大于1元'
  return toCents(typed) > toCents(available) ? '提现金额超出可提现金额' : undefined
}

/** "鹭岛银行(6621)" reads "鹭岛银行(尾号6621)". */
export const cardText = (info: string) => {
  const [bank, digits] = info.split('(')
  return digits === undefined ? info : `${bank}(尾号${digits}`
}

export const sumText = (amount: string | number | undefined) => `¥${printMoney(amount)}`
