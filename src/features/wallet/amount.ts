import { printMoney, toCents } from '@/shared/money/money'

/** Why this much can't be taken out; nothing when it can. */
export function amountFault(typed: string, available?: string | number): string | undefined {
  if (toCents(typed) < 100) return '提现金额必须大于1元'
  // How much there is may be missing: then the server decides
  return available !== undefined && toCents(typed) > toCents(available) ? '提现金额超出可提现金额' : undefined
}

/** All of it, written as the page shows it. */
export const wholeAmount = (available?: string | number) => (available === undefined ? '' : printMoney(available))

/** "0100." was meant as 100. */
export const sentAmount = (typed: string) => typed.replace(/^0+(?=\d)/, '').replace(/\.$/, '')

/** "鹭岛银行(6621)" reads "鹭岛银行(尾号6621)". */
export const cardText = (info: string) => {
  const [bank, digits] = info.split('(')
  return digits === undefined ? info : `${bank}(尾号${digits}`
}

/** Whatever else the server has against a withdrawal is told in its own words. */
export const isWrongPassword = (refusal: string) => !refusal || /密码(错误|有误|不正确)[！!。]?$/.test(refusal)
