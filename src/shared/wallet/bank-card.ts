import type { Rule } from '@/shared/forms/use-faults'

export const newCard = () => ({
  /** 2: the bank has checked who holds the card, and nothing of that can be changed. */
  is_audit: 0,
  userName: '',
  userID: '',
  /** The same with its middle hidden, where the server writes it so. It may keep the whole number to itself. */
  shownID: '',
  userBankNumber: '',
  userBankName: '',
  /** Gets the SMS code. */
  userPhone: '',
})
export type BankCardDraft = ReturnType<typeof newCard>
export const cardSecrets = ['userID', 'userBankNumber'] as const

const isFixed = ({ is_audit }: BankCardDraft) => is_audit === 2
const numberAndBank: Rule<BankCardDraft>[] = [
  ['userBankNumber', '请输入正确的银行卡号', ({ userBankNumber }) => !/^\d+$/.test(userBankNumber)],
  ['userBankName', '请准确输入您的开户银行'],
]

export const cardRules: Rule<BankCardDraft>[] = [
  ['userName', '请输入正确的姓名', (card) => !isFixed(card) && !/^[\u4e00-\u9fa5]+$/.test(card.userName)],
  ['userID', '请输入正确的身份证号码', (card) => !isFixed(card) && !/^\d{17}[\dXx]$/.test(card.userID)],
  ...numberAndBank,
]

/** Who holds the card was accepted with the first one: a name that reads unusually must not keep anybody from changing it. */
export const changeRules: Rule<BankCardDraft>[] = [
  ['userName', '请准确输入姓名'],
  ['userID', '请准确输入身份证号码', (card) => !isFixed(card) && !card.userID],
  ...numberAndBank,
]

/** As the page that asks for the SMS code takes them. They travel in memory only. */
export const cardQuery = ({ userName, userID, userBankNumber, userBankName, userPhone }: BankCardDraft) => ({
  mobile: userPhone,
  opening_bank: userBankName,
  bank_card_number: userBankNumber,
  id_number: userID,
  true_name: userName,
})
