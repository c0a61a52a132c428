/*
 * Takes a customer's review of an order through one endpoint that also hands out the form. Both
 * uses first pass the same checks of the order, so the form isn't shown for an order that can't be
 * reviewed. The verdicts table feeds both: its words fill the form, and its keys name the scores
 * that are read back. A valid review is stored as an evaluation, and the order is then marked as
 * reviewed.
 */
import { post, signedIn } from '../../frame/endpoints'
import type { Params } from '../../frame/params'
import { ok, refuse } from '../../frame/reply'
import { evaluations, type Evaluation } from '../../records/evaluations'
import { orderOf, state, stateOf, type Order } from '../../records/orders'
import type { World } from '../../world'

/** What a customer judges, and the words for each score: up to 1, 2, 3 and 4 stars, then for 4.5 and for 5. */
const verdicts = {
  scores: ['很不满意', '不满意', '一般', '还满意', '很满意', '非常满意'],
  milieus: ['很差', '较差', '一般', '还不错', '很好', '非常好'],
  professions: ['很不专业', '不专业', '一般', '还算专业', '很专业', '非常专业'],
  services: ['很不周到', '不周到', '一般', '还算周到', '很贴心', '非常贴心'],
  effects: ['很不理想', '不理想', '一般', '还不错', '很理想', '非常理想'],
}
type Judged = keyof typeof verdicts
const judged = Object.keys(verdicts) as Judged[]

/** One for each half star. */
const byHalves = (words: string[]) => words.flatMap((name, index) => (index < 4 ? [{ name }, { name }] : [{ name }]))

const longestRemark = 500
const mostPictures = 5

/** Why this order can't be reviewed; empty when it can. */
function refusalFor(world: World, order: Order | undefined): string {
  if (!order) return '订单不存在'
  if (order.reviewed) return '该订单已评价'
  return stateOf(world, order) === state.used ? '' : '到店使用后才能评价'
}

/** Nothing when a score is none. */
function scoresIn(params: Params<Judged>): Pick<Evaluation, Judged> | undefined {
  const scores = judged.map((name) => [name, params.number(name)] as const)
  // Doubling turns half stars into whole numbers: 4.5 gives 9 and passes, 4.3 gives 8.6 and fails.
  // One bad score discards the whole set.
  const isScore = (value: number) => value >= 0.5 && value <= 5 && Number.isInteger(value * 2)
  return scores.every(([, value]) => isScore(value)) ? (Object.fromEntries(scores) as Pick<Evaluation, Judged>) : undefined
}

export const reviewing = [
  /** Orders of clinics and of local shops alike. With `prepare` it answers the form. */
  post(
    '/good/appraise/create',
    signedIn(({ world, userId, params }) => {
      const order = orderOf(world, userId, params.number('order_id'))
      const refusal = refusalFor(world, order)
      // A missing order already has its refusal text; testing `!order` as well lets the compiler
      // treat it as present below.
      if (!order || refusal) return refuse(refusal)
      const { offer, kind } = order
      if (params.number('prepare')) {
        // Each list has ten names, and a score s stands at index 2s − 1: 0.5 at 0, 4.5 at 8 and 5
        // at 9.
        const words = Object.fromEntries(judged.map((name) => [name, byHalves(verdicts[name])]))
        return ok({ goods: { goods_img: offer.picture, goods_name: offer.name }, ...words })
      }

      const remark = params.text('remark')
      const scores = scoresIn(params)
      const image_url = params.texts('image_url')
      if (!remark || remark.length > longestRemark) return refuse('请输入评语')
      if (!scores || image_url.length > mostPictures) return refuse('评价内容有误')

      const isService = kind === 'service'
      // The ids of the other kind are written as 0: a shop's order fills store_id and service_id,
      // another order goods_id and company_id.
      evaluations(world).add({
        user_id: userId,
        goods_id: isService ? 0 : offer.goods_id,
        company_id: isService ? 0 : offer.seller.id,
        store_id: isService ? offer.seller.id : 0,
        service_id: isService ? offer.goods_id : 0,
        ...scores,
        is_anonymous: Number(params.number('is_anonymous') === 1),
        remark,
        image_url,
        acreply: '',
        earlier_likes: 0,
        created_at: world.now(),
      })
      // From here on `refusalFor` turns down a further review of this order.
      order.reviewed = true
      return ok({ good_id: offer.goods_id })
    }),
  ),
]
