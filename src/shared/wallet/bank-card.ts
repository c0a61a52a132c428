import type { Rule } from '@/shared/forms/use-faults'

export const newCard = () => ({
  /** 2: the bank has checked who holds the card, and nothing of that can be changed. */
  is_audit: 0,
  userName: '',
  userID: '',
  userBankNumber: '',
  userBankName: '',
  /** Gets the SMS code. */
  userPhone: '',
})
export type BankCardDraft = ReturnType<typeof newCard>

const numberRule: Rule<BankCardDraft> = ['userBankNumber', '请输入正确的银行卡号', ({ userBankNumber }) => !/^\d+$/.test(userBankNumber)]
const bankRule: Rule<BankCardDraft> = ['userBankName', '请准确输入您的开户银行']

export const cardRules: Rule<BankCardDraft>[] = [
  ['userName', '请输入正确的姓名', ({ is_audit, userName }) => is_audit !== 2 && !/^[\u4e00-\u9fa5]+$/.test(userName)],
  ['userID', '请输入正确的身份证号码', ({ is_audit, userID }) => is_audit !== 2 && !/^\d{17}[\dXx]$/.test(userID)],
  numberRule,
  bankRule,
]

/** As the page that asks for the SMS code takes them. They travel in memory only. */
export const cardQuery = ({ userName, userID, userBankNumber, userBankName, userPhone }: BankCardDraft) => ({
  mobile: userPhone,
  opening_bank: userBankName,
  bank_card_number: userBankNumber,
  id_number: userID,
  true_name: userName,
})
