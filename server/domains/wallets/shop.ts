/*
 * Does for shops what the partner endpoints do for partners: bank card, payment password and
 * withdrawals, with the shop's own field names. The owners wrapper lets in the shop's owner and
 * adds the shop's wallet to the call, so no handler looks the wallet up itself. A card is saved in
 * one request together with its SMS code, while the password takes two, joined by a token. Some
 * endpoints also answer a preparing request that only reads.
 */
import type { Withdrawal } from '@/api/types/partner'
import type { CallName, Sends } from '@/api/contract'
import { get, post, type Answering, type Call } from '../../frame/endpoints'
import type { Params, Read } from '../../frame/params'
import { ok, pagedInside, pageOf, refuse } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { cents } from '../../records/money'
import { forOwner } from '../../records/shop-owners'
import type { Shop } from '../../records/shops'
import { useCode } from '../../records/sms-codes'
import { walletOf, withdraw, type Wallet } from '../../records/wallets'
import { cardFault, cardWords, isSameCard, prove, setPassword, withdrawalForm, withdrawalRow } from './wallet'

/** For the shop's owner alone. */
const owners = <Name extends CallName>(answer: Answering<Name, { shop: Shop; wallet: Wallet }>) =>
  forOwner<Name>((call) => answer({ ...call, wallet: walletOf(call.world, 'shop', call.shop.id) }))

/**
 * The number of the person who is asking, not one kept with the shop. SMS codes are checked
 * against it.
 */
const mobileOf = ({ world, userId }: Call) => accountOf(world, userId)?.mobile ?? ''

/** Shops get the state as a record. */
const stateNames = ['审核中', '已打款', '不通过'] as const
/**
 * The status is the position in stateNames, so their order matters: 1 becomes { value: 1, name:
 * '已打款' }.
 */
const shopRow = (withdrawal: Parameters<typeof withdrawalRow>[0]): Withdrawal => ({
  ...withdrawalRow(withdrawal),
  status: { value: withdrawal.status, name: stateNames[withdrawal.status] },
})

/**
 * The shop is already settled by the owners wrapper, so store_id is not read as part of the card.
 */
type SentCard = Omit<Sends<'POST /lifebeauty/setbank'>, 'store_id'>
const cardIn = (params: Params<keyof SentCard>) =>
  ({
    name: params.text('name'),
    id_card: params.text('id_card'),
    card: params.text('card'),
    bank_name: params.text('bank_name'),
    verify_code: params.text('verify_code'),
  }) satisfies Read<SentCard>

export const shopWalletEndpoints = [
  post(
    '/lifebeauty/setwithdraw',
    owners(async ({ world, wallet, params }) => {
      // With prepare set to 1 this only fills the form with the balance, name and bank, and no
      // money moves.
      if (params.number('prepare') === 1) return ok(withdrawalForm(wallet))
      const answer = await withdraw(world, wallet, cents(params.text('amount')), params.text('pwd'))
      return typeof answer === 'string' ? refuse(answer) : ok()
    }),
  ),
  get(
    '/lifebeauty/withdrawlist',
    owners(({ wallet, params }) => pagedInside(pageOf(wallet.withdrawals.map(shopRow), params, 15))),
  ),
  get(
    '/lifebeauty/withdrawdetail',
    owners(({ wallet, params }) => {
      // Searches this shop's wallet only, so withdrawals of other shops are not found.
      const found = wallet.withdrawals.find(({ id }) => id === params.number('id'))
      return found ? ok(shopRow(found)) : refuse('提现记录不存在')
    }),
  ),

  post(
    '/lifebeauty/setbank',
    owners((call) => {
      const sent = cardIn(call.params)
      // The shop's field names are turned into those of the stored card, so the checks shared with
      // partners work on it.
      const card = { true_name: sent.name, id_number: sent.id_card, card_number: sent.card, bank: sent.bank_name }
      // Comes before the SMS code is used, so a mistyped card can be corrected and sent again with
      // the same code.
      const fault = cardFault(card)
      if (fault) return refuse(fault)
      const proof = useCode(call.world, 'confirm', { mobile: mobileOf(call) }, sent.verify_code)
      // A code that is refused does no harm when the card is the one already stored: the request
      // is then a repeat, and it gets the same success as the first time.
      if ('refused' in proof && !isSameCard(call.wallet.card, card)) return refuse(proof.refused)
      call.wallet.card = card
      return ok(null, { message: '银行卡绑定成功' })
    }),
  ),
  post(
    '/lifebeauty/checkbankpwd',
    owners((call) => {
      const { world, wallet, params, shop } = call
      if (params.number('prepare') === 1) return ok({ mobile: mobileOf(call), bank_info: cardWords(wallet) })
      // Also refuses a wallet without a card, whose number is undefined. The SMS code has not been
      // touched yet and can still be used.
      if (wallet.card?.card_number !== params.text('card')) return refuse('银行卡号有误', { data: { code: 1 } })
      // The pass is named after the shop, not the user, and setbankpwd has to use the same name to
      // find it.
      const proof = prove(world, `shop ${shop.id}`, mobileOf(call), params.text('verify_code'))
      // The token ties the next step to this one: the new password is accepted only together with
      // it.
      return 'refused' in proof ? refuse(proof.refused, { data: { code: 1 } }) : ok({ code: 0, token: proof.token })
    }),
  ),
  post(
    '/lifebeauty/setbankpwd',
    owners(async ({ world, wallet, params, shop }) => {
      // Unlike for partners, the token is handed over here, so a request with another token is
      // refused even while the shop's pass is valid.
      const refusal = await setPassword(world, wallet, params.text('pwd'), `shop ${shop.id}`, params.text('token'))
      return refusal ? refuse(refusal) : ok()
    }),
  ),
]
