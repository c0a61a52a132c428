/*
 * Shows partners what they earn: a summary, the list and details of their commissions, and the
 * partners they have invited. The records are read by the caller's user id, and the summary and
 * the invitation page also refuse a member who is no partner. Amounts are added up as stored and
 * pass through `yuan` only for the reply. The last route makes the address of an invitation code
 * and notes that as a deed.
 */
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedOnTop, pageOf, refuse } from '../../frame/reply'
import { clientOf } from '../../records/client-book'
import { clinics } from '../../records/clinics'
import { cents, yuan } from '../../records/money'
import { broughtBy, commissionsOf, partnerOf, partnersInvitedBy, seededInviter, spendingOf, type Commission } from '../../records/partners'
import { noteDeed } from '../../records/deeds'
import { dateText, dateTimeText, timeIn } from '../../records/times'
import { balanceOf, walletOf } from '../../records/wallets'

const sum = (rows: readonly { price: number }[]) => yuan(rows.reduce((total, { price }) => total + price, 0))

const commissionRow = ({ id, price, is_settlement, at }: Commission) => ({ id, commission_price: yuan(price), is_settlement, deal_time: dateTimeText(at) })

/** The first moment of the month. */
const monthStart = (time: number) => timeIn(`${dateText(time).slice(0, 7)}-01`)

export const earningEndpoints = [
  get(
    '/partner/index',
    signedIn(({ world, userId }) => {
      const partner = partnerOf(world, userId)
      if (!partner) return refuse('您还不是合伙人')
      const wallet = walletOf(world, 'partner', userId)
      // Commissions with is_settlement 2 count in none of the three sums below.
      const earned = commissionsOf(world, userId).filter(({ is_settlement }) => is_settlement !== 2)
      // `sum_amount_day` adds up what came in since this moment. `sum_amount_month` takes the
      // pending commissions of the month before: one less than this moment lies in that month, so
      // in March the range starts on 1 February and ends before 1 March.
      const thisMonth = monthStart(world.now())
      // `is_enable` is the index into its names, so their order must fit the values set in
      // membership: 0 refused, 1 approved, 2 under review.
      return ok({
        name: partner.name,
        avatar: partner.avatar,
        invite_code: partner.invite_code,
        is_audit: partner.is_audit,
        is_enable: { value: partner.is_enable, name: ['审核失败', '已通过', '审核中'][partner.is_enable]! },
        amount: yuan(balanceOf(wallet)),
        is_bind_bank: Number(!!wallet.card),
        status: 0,
        sum_amount_day: sum(earned.filter(({ at }) => at >= thisMonth)),
        sum_amount_month: sum(earned.filter(({ at, is_settlement }) => at >= monthStart(thisMonth - 1) && at < thisMonth && is_settlement === 0)),
        commission_num: sum(earned),
      })
    }),
  ),

  /** `type` 1 pending, 2 credited, 0 all. */
  get(
    '/commission/list',
    signedIn(({ world, userId, params }) => {
      const type = params.number('type')
      // `type` is one higher than is_settlement: 1 selects 0 and 2 selects 1. With 0 nothing is
      // filtered, so the list also holds the commissions that the summary leaves out.
      const rows = commissionsOf(world, userId).filter(({ is_settlement }) => !type || is_settlement === type - 1)
      return pagedOnTop(pageOf(rows.map(commissionRow), params))
    }),
  ),
  get(
    '/commission/detail',
    signedIn(({ world, userId, params }) => {
      // The search covers the caller's own commissions, so the id of somebody else's gets the same
      // refusal as an unknown one.
      const commission = commissionsOf(world, userId).find(({ id }) => id === params.number('id'))
      if (!commission) return refuse('佣金记录不存在')
      const client = clientOf(world, userId, commission.customer_id)
      const spending = spendingOf(world, commission)
      const company = clinics(world).find(spending?.company_id ?? 0)
      // Client, spending and clinic may each be missing, and the reply then carries empty texts,
      // an empty list or no clinic. The deal prices are turned into cents one by one before they
      // are added, and the total back into yuan.
      return ok({
        ...commissionRow(commission),
        source: client?.source_method ?? '',
        customer: { name: client?.name ?? '', wx_num: client?.wx_num ?? '' },
        order: {
          deal_price: yuan((spending?.orderdealmsg ?? []).reduce((total, { deal_price }) => total + cents(deal_price), 0)),
          orderdealmsg: spending?.orderdealmsg ?? [],
          commission_company: company && { name: company.name },
        },
      })
    }),
  ),

  get(
    '/partner/invite',
    signedIn(({ world, userId }) => {
      const partner = partnerOf(world, userId)
      if (!partner) return refuse('您还不是合伙人')
      const invited = partnersInvitedBy(world, userId)
      const inviter = partnerOf(world, partner.inviter_id)
      // `child_count` looks one level further down, at those whom the invited partner has invited,
      // but their earnings aren't added here.
      return ok({
        partner_name: inviter?.name ?? (partner.invite_code === 'HEZI88' ? seededInviter : ''),
        count: invited.length,
        income: yuan(invited.reduce((total, child) => total + broughtBy(child), 0)),
        partner_child: invited.map((child) => ({
          id: child.id,
          avatar: child.avatar,
          name: child.name,
          child_count: partnersInvitedBy(world, child.id).length,
          // A commission is the twenty-fifth part of what was spent
          consumption: yuan(broughtBy(child) * 25),
          commission_price: yuan(broughtBy(child)),
        })),
      })
    }),
  ),

  /** The code that stands on an invitation leads to this page of the app. */
  post(
    '/wechat_mini_program/get_qrcode',
    signedIn(({ world, userId, params }) => {
      noteDeed(world, userId, 'poster')
      // In base64url the path has no slashes or question marks, so it fits into a single file name
      // and can be decoded from it again.
      return ok(`code/${Buffer.from(params.text('path')).toString('base64url')}.svg`)
    }),
  ),
]
