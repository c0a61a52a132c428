import { bindingBank, bindingBankEdit, verifyCode } from '@/api/bank-card'
import {
  finaceChangeBrankData,
  finaceCheckPasswordData,
  finaceData,
  finaceSetPasswordData,
  finaceWithdrawData,
  finaceWithdrawdetailData,
  finaceWithdrawListData,
} from '@/api/merchant'
import { resetPsdData, resetPsdPhone, resetPsdSubmitData, submitWithdrawData, withdrawData, withdrawDetailData, withdrawListData } from '@/api/partner'
import type { HttpReply, Reply } from '@/api/request'
import type { Withdrawal } from '@/api/types/partner'
import { backTo } from '@/runtime/navigation'
import type { Query } from '@/runtime/query'
import { isAccepted, noAnswer, outcomeOf, type Outcome } from '@/shared/changes/answer'

type Answer = Promise<HttpReply<{ code?: number; status_code?: number; message?: string }>>

/** Partners and shops have the same pages, and endpoints of their own under them. */
export function walletOf({ type, store_id }: Query) {
  const isShop = type === 'life'
  const store = isShop ? { store_id } : {}
  return {
    isShop,
    /** What tells the next page whose wallet it is. */
    query: { type: isShop ? 'life' : 'partner', ...store },
    /** Back to where the wallet was opened. */
    goHome: () => (isShop ? backTo('/pagesC/finace-admin/index', { id: store_id }) : backTo('/pagesB/partner/index')),
    form: () => (isShop ? finaceWithdrawData({ ...store, prepare: 1 }) : withdrawData()),
    submit: (amount: string, digits: string): Answer =>
      isShop ? finaceWithdrawData({ ...store, amount, pwd: digits }) : submitWithdrawData({ amount, password: digits }),
    detail: async (id: unknown): Promise<HttpReply<Reply<Withdrawal>>> => {
      if (isShop) return finaceWithdrawdetailData({ ...store, id })
      // Here the body itself is the withdrawal
      const reply = await withdrawDetailData({ id })
      return {
        ...reply,
        data: reply.data.order_no === undefined ? (reply.data as unknown as Reply<Withdrawal>) : { code: 0, status_code: 0, message: '', data: reply.data },
      }
    },
    passwordInfo: (): Promise<HttpReply<Reply<{ mobile?: string; bank_info?: string }>>> =>
      isShop ? finaceCheckPasswordData({ ...store, prepare: 1 }) : resetPsdData(),
    /** What the next step needs to set a password, or why it may not. */
    checkCard: async (card: string, code: string, mobile: string): Promise<{ token?: string } | string> => {
      if (!isShop) {
        const { data } = await resetPsdPhone({ mobile, verifyCode: code, bank_card_number: card })
        return isAccepted(data) ? {} : '银行卡号或验证码有误'
      }
      const { data } = await finaceCheckPasswordData({ ...store, card, verify_code: code })
      return data.data?.code === 0 ? { token: data.data.token } : data.message || noAnswer
    },
    setPassword: (digits: string, token?: string): Answer =>
      isShop ? finaceSetPasswordData({ ...store, pwd: digits, token }) : resetPsdSubmitData({ pay_password: digits }),
  }
}

export const withdrawals = ({ type, store_id }: Query) =>
  type === 'life' ? (page: number) => finaceWithdrawListData({ store_id, page }) : (page: number) => withdrawListData({ page, limit: 15 })

/** 0 under review, 1 paid out, anything else refused. */
export const stateOf = ({ status }: Withdrawal): number => (typeof status === 'object' ? status.value : status)

/** Saves the card that came in the page's query, with the code that proves the number. Answers what to say, and whether it is saved. */
export function cardSaver({ type, store_id, flag, mobile, true_name, id_number, bank_card_number = '', opening_bank }: Query) {
  /** A code counts once: when only the card was refused, the card alone is sent again. */
  let proven = ''

  async function saveShopCard(code: string): Promise<Outcome> {
    const card = { name: true_name, id_card: id_number, card: bank_card_number, bank_name: opening_bank, verify_code: code }
    const isSaved = async () => (await finaceData({ store_id })).data.data?.bank?.card === bank_card_number
    return outcomeOf(finaceChangeBrankData({ store_id, ...card }), isSaved)
  }

  async function savePartnerCard(code: string): Promise<Outcome> {
    if (proven !== code) {
      const { data: proof } = await verifyCode({ mobile, verifyCode: code })
      if (!isAccepted(proof)) return { done: false, words: proof.message ?? '' }
      proven = code
    }
    const card = { true_name, id_number, bank_card_number, opening_bank, mobile }
    const isSaved = async () => !!(await resetPsdData()).data.data?.bank_info?.endsWith(`(${bank_card_number.slice(-4)})`)
    const { done, words } = await outcomeOf(flag === '1' ? bindingBankEdit(card) : bindingBank(card), isSaved)
    return { done, words: done && flag !== '1' ? bound : words }
  }

  return async (code: string): Promise<Outcome> => {
    const { done, words } = await (type === 'life' ? saveShopCard(code) : savePartnerCard(code))
    return { done, words: words || (done ? bound : '') }
  }
}

const bound = '真棒！银行卡绑定成功'
