import { bindingBank, bindingBankEdit, verifyCode } from '@/api/bank-card'
import {
  finaceChangeBrankData,
  finaceCheckPasswordData,
  finaceSetPasswordData,
  finaceWithdrawData,
  finaceWithdrawdetailData,
  finaceWithdrawListData,
} from '@/api/merchant'
import { resetPsdData, resetPsdPhone, resetPsdSubmitData, submitWithdrawData, withdrawData, withdrawDetailData, withdrawListData } from '@/api/partner'
import type { HttpReply, PagedInside, PagedOnTop, Reply } from '@/api/request'
import type { Withdrawal } from '@/api/types/partner'
import { backTo } from '@/runtime/navigation'
import type { QueryOf } from '@/runtime/pages'
import { isAccepted } from '@/shared/changes/answer'

type Answer = Promise<HttpReply<{ code?: number; message?: string }>>

/** Whose wallet a page is about, as its query tells. */
interface Query {
  type?: string
  store_id?: string
}

/** Partners and shops have the same pages, and endpoints of their own under them. */
export function walletOf({ type, store_id = '' }: Query) {
  const isShop = type === 'life'
  const store = isShop ? { store_id } : {}
  const kind = isShop ? 'life' : 'partner'
  return {
    isShop,
    /** What tells the next page whose wallet it is. */
    query: { type: kind, ...store } as const,
    /** Back to where the wallet was opened. */
    goHome: () => (isShop ? backTo('/pagesC/finace-admin/index', { id: store_id }) : backTo('/pagesB/partner/index')),
    form: () => (isShop ? finaceWithdrawData({ ...store, prepare: 1 }) : withdrawData()),
    submit: (amount: string, digits: string): Answer =>
      isShop ? finaceWithdrawData({ ...store, amount, pwd: digits }) : submitWithdrawData({ amount, password: digits }),
    detail: async (id: unknown): Promise<HttpReply<Reply<Withdrawal>>> => {
      if (isShop) return finaceWithdrawdetailData({ ...store, id })
      const reply = await withdrawDetailData({ id })
      return reply.data.status === undefined ? reply : { ...reply, data: { code: 0, data: reply.data } }
    },
    passwordInfo: (): Promise<HttpReply<Reply<{ mobile?: string; bank_info?: string }>>> =>
      isShop ? finaceCheckPasswordData({ ...store, prepare: 1 }) : resetPsdData(),
    /** Allows a new password. A shop's next step needs the token that comes with it. */
    checkCard: (card: string, code: string, mobile: string): Promise<HttpReply<Reply<{ code?: number; token?: string } | null>>> =>
      isShop ? finaceCheckPasswordData({ ...store, card, verify_code: code }) : resetPsdPhone({ mobile, verifyCode: code, bank_card_number: card }),
    setPassword: (digits: string, token?: string): Answer =>
      isShop ? finaceSetPasswordData({ ...store, pwd: digits, token }) : resetPsdSubmitData({ pay_password: digits }),
  }
}

export const withdrawals =
  ({ type, store_id = '' }: Query) =>
  (page: number): Promise<HttpReply<PagedInside<Withdrawal> | PagedOnTop<Withdrawal>>> =>
    type === 'life' ? finaceWithdrawListData({ store_id, page }) : withdrawListData({ page, limit: 15 })

/** 0 under review, 1 paid out, anything else refused. */
export const stateOf = ({ status }: Withdrawal): number | undefined => (typeof status === 'object' ? status.value : status)

/** Sends the card that came in the page's query, with the code that proves the number. */
export function cardSender({
  type,
  store_id = '',
  flag,
  mobile = '',
  true_name = '',
  id_number = '',
  bank_card_number = '',
  opening_bank = '',
}: QueryOf<'/pagesB/partner/banding-code'>) {
  if (type === 'life') {
    // The server may know the number of the identity card and keep it back
    const card = { name: true_name, ...(id_number && { id_card: id_number }), card: bank_card_number, bank_name: opening_bank }
    return (code: string): Answer => finaceChangeBrankData({ store_id, ...card, verify_code: code })
  }
  const card = { true_name, id_number, bank_card_number, opening_bank, mobile }
  /** A code counts once: when only the card was refused, the card alone is sent again. */
  let proven = ''
  return async (code: string): Answer => {
    if (proven !== code) {
      const proof = await verifyCode({ mobile, verifyCode: code })
      if (!isAccepted(proof.data)) return proof
      proven = code
    }
    return flag === '1' ? bindingBankEdit(card) : bindingBank(card)
  }
}
