/*
 * Lets the staff of a clinic look up and redeem two kinds of vouchers, group-buy orders and event
 * sign-ups. Both kinds share one path: redeemable finds the voucher or gives a reason in words,
 * then a lookup turns it into details and a redemption checks the code and marks it used. The
 * vouchers live in a book kept for each world, and marking changes the book's own entry, so later
 * requests see it.
 */
import { randomInt } from 'node:crypto'
import campaigns from '../content/campaigns.json' with { type: 'json' }
import { get, post, signedIn, type Endpoint } from '../frame/endpoints'
import { ok, refuse } from '../frame/reply'
import { accountOf } from '../records/accounts'
import { cents, yuan } from '../records/money'
import { dateText, day } from '../records/times'
import { treatments } from '../records/treatments'
import { perWorld, type World } from '../world'

/** What a customer shows at a clinic's counter, besides the goods orders. */
interface Voucher {
  id: number
  company_id: number
  user_id: number
  /** Goes back and forth with the redemption, so that nobody redeems by counting ids. */
  code: string
  used: boolean
}

/**
 * Holds the whole campaign entry, since names and prices are read from it when the details are
 * shown.
 */
interface GroupVoucher extends Voucher {
  groupon: (typeof campaigns.groupons)[number]
}

interface SignUp extends Voucher {
  title: string
  image: string
}

/**
 * Each digit is drawn by itself, so a code may start with zeros. It has to stay a text: as a
 * number it would lose them and no longer match.
 */
const newCode = () => Array.from({ length: 12 }, () => randomInt(10)).join('')

/**
 * The clinic is not given here, because it follows from the campaign that groupon_id points to.
 */
const groupSeeds = [
  { id: 6001, groupon_id: 401, user_id: 1 },
  { id: 6002, groupon_id: 403, user_id: 12 },
  { id: 6003, groupon_id: 402, user_id: 1 },
]
const signUpSeeds = [
  { id: 88, company_id: 1, user_id: 1, title: '周六开放日：皮肤检测和换季护理小课', image: 'banner/4.jpg' },
  { id: 89, company_id: 1, user_id: 12, title: '光电项目说明会：医生答疑专场', image: 'banner/1.jpg' },
]

const book = perWorld(() => ({
  groups: groupSeeds.flatMap(({ groupon_id, ...seed }): GroupVoucher[] => {
    // A seed whose campaign is not in the content is dropped by the empty array, so every group
    // voucher in the book has prices and a clinic.
    const groupon = campaigns.groupons.find(({ id }) => id === groupon_id)
    return groupon ? [{ ...seed, groupon, company_id: groupon.company_id, code: newCode(), used: false }] : []
  }),
  signUps: signUpSeeds.map((seed): SignUp => ({ ...seed, code: newCode(), used: false })),
}))

/** Accounts of this type stand at a clinic's counter. */
const redeemer = 2

/** The voucher if this person may redeem it, else the reason why not. */
function redeemable<Kind extends Voucher>(world: World, userId: number, vouchers: Kind[], id: number): Kind | string {
  const person = accountOf(world, userId)
  if (person?.type !== redeemer) return '您没有核销权限'
  // Id and clinic are matched together, so a voucher of another clinic looks just like one that
  // does not exist.
  const voucher = vouchers.find((one) => one.id === id && one.company_id === person.company_id)
  if (!voucher) return '未找到本机构的核销码'
  // A caller tells the outcomes apart by type: a string is the reason for a refusal, anything else
  // is the voucher.
  return voucher.used ? '该核销码已使用' : voucher
}

const notFound = (reason: string) => refuse('Error', { status_code: { sms: reason } })

/**
 * Takes the answer of redeemable as it is, so a reason passes straight through as the refusal.
 */
function redeem(voucher: Voucher | string, code: string) {
  if (typeof voucher === 'string') return refuse(voucher)
  if (voucher.code !== code) return refuse('核销码不正确')
  // Comes after the code check, so a wrong code leaves the voucher open for another try.
  voucher.used = true
  return ok(null, { message: '验证成功' })
}

const groupDetail = (world: World, { id, groupon, user_id, code }: GroupVoucher) => {
  const buyer = accountOf(world, user_id)
  // The order number is the day before the world started, without dashes, followed by the id
  // filled up to eight digits: 6001 becomes 00006001. The rest to pay is subtracted in cents,
  // which avoids rounding errors with decimal prices.
  return {
    id,
    order_no: `${dateText(world.startedAt - day).replaceAll('-', '')}${String(id).padStart(8, '0')}`,
    goods_image: treatments(world).find(groupon.goods_id)?.gallery[0] ?? '',
    goods_name: groupon.goods_name,
    group_price: groupon.groupon_price,
    user_name: buyer?.name ?? '',
    user_phone: buyer?.mobile ?? '',
    reserve_price: groupon.reserve_price,
    pay_to_hospital: yuan(cents(groupon.groupon_price) - cents(groupon.reserve_price)),
    verify_code: code,
  }
}

const signUpDetail = (world: World, { id, title, image, user_id, code }: SignUp) => {
  const visitor = accountOf(world, user_id)
  // The dates count from the start of the world, not from now: the event opened two days before it
  // and runs until 28 days after, however far the clock moves on.
  return {
    activity_id: id,
    activity_code: code,
    activity_companys: {
      image_url: image,
      title,
      use_start_date: dateText(world.startedAt - 2 * day),
      use_end_date: dateText(world.startedAt + 28 * day),
    },
    users: { name: visitor?.name ?? '', mobile: visitor?.mobile ?? '' },
  }
}

export const vouchers: Endpoint[] = [
  get(
    '/company/order_verify_detail',
    signedIn(({ world, userId, params }) => {
      // The order_id that the counter sends is the voucher's id, not the longer order_no shown in
      // the details.
      const voucher = redeemable(world, userId, book(world).groups, params.number('order_id'))
      return typeof voucher === 'string' ? notFound(voucher) : ok(groupDetail(world, voucher), { message: 'Success' })
    }),
  ),
  post(
    '/company/order_verify',
    signedIn(({ world, userId, params }) =>
      redeem(redeemable(world, userId, book(world).groups, params.number('order_id')), params.text('verify_code')),
    ),
  ),

  get(
    '/activity_company/get_write',
    signedIn(({ world, userId, params }) => {
      // The activity_id is the id of the sign-up voucher, as signUpDetail hands it out.
      const voucher = redeemable(world, userId, book(world).signUps, params.number('activity_id'))
      return typeof voucher === 'string' ? notFound(voucher) : ok(signUpDetail(world, voucher), { message: 'Success' })
    }),
  ),
  post(
    '/activity_company/write_off',
    signedIn(({ world, userId, params }) =>
      redeem(redeemable(world, userId, book(world).signUps, params.number('activity_id')), params.text('activity_code')),
    ),
  ),
]
