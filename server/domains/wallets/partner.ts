/*
 * Lets partners bind a bank card, set a payment password and withdraw money from their own wallet.
 * Changing the card or the password takes two requests: the first proves an SMS code and leaves a
 * pass, the second spends it. The passes are named after their purpose and the user, so one for
 * the card cannot set a password. Every endpoint finds the wallet by the signed-in user, never by
 * an id from the request.
 */
import type { BankCard } from '@/api/types/partner'
import type { Reply } from '@/api/types/reply'
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import type { Params, Read } from '../../frame/params'
import { ok, pagedOnTop, pageOf, refuse, type Refusal } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { cents } from '../../records/money'
import { walletOf, withdraw } from '../../records/wallets'
import type { World } from '../../world'
import { cardFault, cardWords, isSameCard, prove, setPassword, usePass, withdrawalForm, withdrawalRow } from './wallet'

const partnerWallet = (world: World, userId: number) => walletOf(world, 'partner', userId)
const mobileOf = (world: World, userId: number) => accountOf(world, userId)?.mobile ?? ''

/**
 * The satisfies check makes the compiler complain when the fields read here no longer fit the card
 * of the API.
 */
const cardIn = (params: Params<keyof BankCard>) =>
  ({
    true_name: params.text('true_name'),
    id_number: params.text('id_number'),
    bank_card_number: params.text('bank_card_number'),
    opening_bank: params.text('opening_bank'),
    mobile: params.text('mobile'),
  }) satisfies Read<BankCard>

/**
 * Serves both binding a first card and changing it, since both need the same proof and replace the
 * whole card.
 */
function saveCard({ world, userId, params }: Call<keyof BankCard>): Refusal | Reply {
  const { true_name, id_number, bank_card_number: card_number, opening_bank: bank } = cardIn(params)
  const card = { true_name, id_number, card_number, bank }
  // Checked before the pass is used, so a typing error does not cost the user a new SMS code.
  const fault = cardFault(card)
  if (fault) return refuse(fault)
  const wallet = partnerWallet(world, userId)
  // Using the pass spends it. Without one, only the card already stored is accepted: that is a
  // repeated request whose first answer got lost, and it changes nothing.
  if (!usePass(world, `card ${userId}`) && !isSameCard(wallet.card, card)) return refuse('验证已失效，请重新获取验证码')
  wallet.card = card
  return ok(null, { message: '银行卡修改成功' })
}

export const partnerWalletEndpoints = [
  get(
    '/binding/info',
    signedIn(({ world, userId }) => {
      const { card } = partnerWallet(world, userId)
      // The bank has checked who holds the first card
      return ok({ is_audit: card ? 2 : 0, mobile: mobileOf(world, userId), true_name: card?.true_name ?? '', id_number: card?.id_number ?? '' })
    }),
  ),
  post(
    '/verify/code',
    signedIn(({ world, userId, params }) => {
      const mobile = mobileOf(world, userId)
      if (params.text('mobile') !== mobile) return refuse('手机号与预留手机号不一致')
      // Leaves the pass under the name that saveCard looks for. The two texts must stay equal, or
      // no card could be saved.
      const proof = prove(world, `card ${userId}`, mobile, params.text('verifyCode'))
      return 'refused' in proof ? refuse(proof.refused) : ok()
    }),
  ),
  post('/bank/binding', signedIn(saveCard)),
  post('/bank/edit', signedIn(saveCard)),

  get(
    '/get/withdraw',
    signedIn(({ world, userId }) => ok(withdrawalForm(partnerWallet(world, userId)))),
  ),
  post(
    '/withdraw',
    signedIn(async ({ world, userId, params }) => {
      // A string is the reason why nothing was withdrawn. The amount arrives as text and is turned
      // into cents first.
      const answer = await withdraw(world, partnerWallet(world, userId), cents(params.text('amount')), params.text('password'))
      return typeof answer === 'string' ? refuse(answer) : ok()
    }),
  ),
  get(
    '/withdraw/list',
    signedIn(({ world, userId, params }) => pagedOnTop(pageOf(partnerWallet(world, userId).withdrawals.map(withdrawalRow), params, 15))),
  ),
  get(
    '/withdraw/detail',
    signedIn(({ world, userId, params }) => {
      // Only the user's own withdrawals are searched, so the id of somebody else's is simply not
      // found.
      const found = partnerWallet(world, userId).withdrawals.find(({ id }) => id === params.number('id'))
      return found ? withdrawalRow(found) : refuse('提现记录不存在')
    }),
  ),

  get(
    '/pay/password',
    signedIn(({ world, userId }) => ok({ mobile: mobileOf(world, userId), bank_info: cardWords(partnerWallet(world, userId)) })),
  ),
  post(
    '/pay_password/verif',
    signedIn(({ world, userId, params }) => {
      const { card } = partnerWallet(world, userId)
      // A wallet without a card cannot get past this point, so a card has to be bound before the
      // password can be set. The number is compared before the SMS code is tried, and a wrong
      // number does not use the code up.
      if (!card || card.card_number !== params.text('bank_card_number')) return refuse('银行卡号或验证码有误')
      const proof = prove(world, `password ${userId}`, mobileOf(world, userId), params.text('verifyCode'))
      // The same words as for a wrong card number, so the answer does not tell which of the two
      // was wrong.
      return 'refused' in proof ? refuse('银行卡号或验证码有误') : ok()
    }),
  ),
  post(
    '/pay_password/set',
    signedIn(async ({ world, userId, params }) => {
      // No token is handed over, so setPassword goes by the pass of this user alone.
      const refusal = await setPassword(world, partnerWallet(world, userId), params.text('pay_password'), `password ${userId}`)
      return refusal ? refuse(refusal) : ok()
    }),
  ),
]
