/*
 * Lets a member claim a shop that has no owner and follows the claim through its review. A
 * submission is checked, stored as waiting and handed to askForReview with a callback; decide then
 * settles it and, on a pass, writes the owner into the shop. Claims are kept per world, and a
 * member's latest one feeds the status page, the form and the test for a repeated submission.
 */
import type { ShopPapers } from '@/api/types/shop'
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import type { Read } from '../../frame/params'
import { ok, pageOf, refuse, rowsWithMeta, withRows } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { kilometres, placeOf } from '../../records/areas'
import { finder } from '../../records/finder'
import { notify } from '../../records/notifications'
import { askForReview } from '../../records/reviews'
import { ruleOf } from '../../records/rules'
import { shopOwnedBy } from '../../records/shop-owners'
import { fullAddress, shops, type Shop } from '../../records/shops'
import { Table } from '../../records/table'
import { perWorld, type World } from '../../world'
import { serviceNumber } from './service-number'

/** Somebody says that a listed shop is theirs, and proves it. */
interface Claim extends Proof {
  id: number
  user_id: number
  /**
   * Starts as waiting, and decide moves it to one of the other two. The reason is empty unless the
   * claim was refused.
   */
  state: 'waiting' | 'refused' | 'passed'
  reason: string
}

interface Proof {
  store_id: number
  license_type: number
  business_license: string
  id_card_facade: string
  id_card_reverse: string
}

const claims = perWorld(() => new Table<Claim>([]))
/**
 * Searches from the end, so it relies on the table keeping rows in the order they were added. A
 * refused claim stays stored, but a later one hides it.
 */
const latestClaim = (world: World, userId: number) => claims(world).all.findLast(({ user_id }) => user_id === userId)

const licences = [
  { value: 1, name: '个体工商户' },
  { value: 2, name: '企业' },
]

const agreement = (code: string) => ({ code, title: ruleOf(code)?.title ?? '' })

/** Shops that nobody runs yet, the nearest first. */
function claimable({ world, params }: Call<'search'>): Shop[] {
  // Without a place each distance is 0, and as sorting is stable, the shops then keep the order of
  // their table.
  const near = placeOf(params)
  const away = ({ lat, lng }: Shop) => (near ? kilometres(near, { latitude: lat, longitude: lng }) : 0)
  const fits = finder(params.text('search'))
  return shops(world)
    .all.filter((shop) => !shop.user_id && fits(shop.name))
    .toSorted((one, other) => away(one) - away(other))
}

/**
 * The satisfies clause has the compiler check these fields against the API's type for the papers,
 * while callers get a Proof.
 */
const proofIn = ({ params }: Call<keyof Proof>): Proof =>
  ({
    store_id: params.number('store_id'),
    license_type: params.number('license_type'),
    business_license: params.text('business_license'),
    id_card_facade: params.text('id_card_facade'),
    id_card_reverse: params.text('id_card_reverse'),
  }) satisfies Read<ShopPapers>

/** Why it can't be looked at. */
function faultIn({ world, params }: Call<'accept'>, proof: Proof): string | undefined {
  // The tests run in order and the first fault is the answer, so the later ones can count on a
  // shop that exists and has no owner.
  const shop = shops(world).find(proof.store_id)
  if (!shop) return '请选择门店'
  if (shop.user_id) return '该门店已被认领，如有疑问请联系客服'
  if (!licences.some(({ value }) => value === proof.license_type)) return '请选择营业执照类型'
  if (!proof.business_license || !proof.id_card_facade || !proof.id_card_reverse) return '请上传完整的资质照片'
  // The tick is read as text, so "true" and "1" both count as accepted; "false" or an empty text
  // is a fault.
  return ['true', '1'].includes(params.text('accept')) ? undefined : '请勾选协议'
}

/**
 * Runs as the callback of the review, later than the checks on submission, so it looks up shop and
 * member afresh and changes nothing if either is gone.
 */
function decide(world: World, claim: Claim, refusal: string) {
  const shop = shops(world).find(claim.store_id)
  const owner = accountOf(world, claim.user_id)
  if (!shop || !owner) return
  // An empty refusal isn't a pass yet. Two members can wait for the same shop: the first to pass
  // sets user_id, and the second then gets this reason although its review found no fault.
  claim.reason = refusal || (shop.user_id ? '该门店已被认领，如有疑问请联系客服' : '')
  claim.state = claim.reason ? 'refused' : 'passed'
  if (claim.state === 'passed') {
    shop.user_id = owner.id
    owner.life_beauty_user = 1
  }
  const outcome = claim.reason ? `没有通过审核：${claim.reason}` : '通过了审核，可以在“我的”里进入店铺了。'
  notify(world, owner.id, { notification_type: 'content', content: `你对“${shop.name}”的认领${outcome}` })
}

/** Where it stands, in the words of its page, and the way on from there. */
function statusOf(world: World, userId: number) {
  // Ownership is asked before the claim, so a member who has a shop sees success whatever their
  // latest claim says, even with no claim at all.
  const own = shopOwnedBy(world, userId)
  const claim = latestClaim(world, userId)
  const name = shops(world).find(claim?.store_id ?? 0)?.name ?? ''
  if (own)
    return {
      title: '认领成功',
      icon: 'static/life/success.png',
      msg: '店铺已认领',
      note: `现在可以管理“${own.name}”了`,
      url: 'pagesC/shop/index',
      urlName: '进入店铺',
    }
  if (claim?.state === 'waiting') {
    return {
      title: '认领审核',
      icon: 'static/life/audit.png',
      msg: '资料审核中',
      note: `正在核对“${name}”的资质，结果会通过消息通知你`,
      url: 'pagesC/life/index',
      urlName: '返回首页',
    }
  }
  if (claim?.state === 'refused')
    return { title: '认领审核', icon: 'static/life/fail.png', msg: '审核未通过', note: claim.reason, url: 'pagesC/settle-in/adopt', urlName: '重新提交' }
  // Reached with no claim, or with a passed one whose shop no longer belongs to the member. The
  // endpoint turns this into code 0.
  return undefined
}

export const claimEndpoints = [
  get(
    '/lifebeauty/storeapprovestatus',
    signedIn(({ world, userId }) => {
      const status = statusOf(world, userId)
      return ok(status ? { code: 201, ...status } : { code: 0 })
    }),
  ),

  get(
    '/lifebeauty/joinstorelist',
    signedIn((call) => {
      if (call.params.number('prepare') === 1) {
        return ok({ note: { title: '确认认领该门店？', desc: '认领需提交营业执照和法人身份证，审核通过后即可管理门店。' }, contact: serviceNumber })
      }
      const page = pageOf(claimable(call), call.params)
      return ok(rowsWithMeta(withRows(page, (shop) => ({ id: shop.id, name: shop.name, address: fullAddress(shop) }))))
    }),
  ),

  post(
    '/lifebeauty/approvestore',
    signedIn((call) => {
      const { world, userId, params } = call
      const last = latestClaim(world, userId)
      // Answers before the checks below, so the form also opens while a claim is waiting. The
      // latest claim goes along, which lets a refused member correct the papers instead of
      // starting over.
      if (params.number('prepare') === 1) {
        const storeName = shops(world).find(last?.store_id ?? 0)?.name ?? ''
        return ok({
          type: licences,
          approve: last && { storeName, content: last },
          honesty: agreement('life_beauty_honesty'),
          franchise: agreement('life_beauty_franchise'),
        })
      }
      const proof = proofIn(call)
      // Sent again because its answer got lost
      if (last?.state === 'waiting' && last.store_id === proof.store_id) return ok()
      // A member has one open claim at a time. This has to come after the test for a repeat, or
      // sending the same claim again would be refused instead of confirmed.
      if (last?.state === 'waiting') return refuse('已有认领申请正在审核，请耐心等待')
      if (shopOwnedBy(world, userId)) return refuse('您已认领过门店')
      const fault = faultIn(call, proof)
      if (fault) return refuse(fault)
      // The claim is stored before the review is asked for, because the callback holds on to the
      // row that add returns and decide writes the outcome into it.
      const claim = claims(world).add({ ...proof, user_id: userId, state: 'waiting', reason: '' })
      askForReview(world, (refusal) => decide(world, claim, refusal))
      return ok()
    }),
  ),
]
