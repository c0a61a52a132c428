/*
 * Lists the evaluations of a treatment or clinic, shows a single one, and lets signed-in users
 * like it. The list endpoint first collects everything about the subject; with `prepare` it
 * returns only the header of counts and averages, otherwise it narrows by score tab and pages the
 * result. List and detail share one row builder, and the detail adds what was evaluated. Likes are
 * kept as marks, so the row is read anew after a toggle.
 */
import type { Evaluation as EvaluationRecord } from '@/api/types/goods'
import { get, post, signedIn } from '../../frame/endpoints'
import type { Params } from '../../frame/params'
import { ok, pagedInside, pageOf, prepared, refuse, withRows } from '../../frame/reply'
import { clinics } from '../../records/clinics'
import { evaluationRow, evaluations, type Evaluation } from '../../records/evaluations'
import { toggleMark } from '../../records/marks'
import type { Reader } from '../../records/reader'
import { shops, services } from '../../records/shops'
import { isOnSale, mainSku, treatments } from '../../records/treatments'
import type { World } from '../../world'

/** The tabs above a list of evaluations; `value` is what the app sends back as `scores`. */
const scoreTabs = [
  { name: '全部', value: 0, holds: () => true },
  { name: '好评', value: 1, holds: (scores: number) => scores >= 4 },
  { name: '中评', value: 2, holds: (scores: number) => scores >= 3 && scores < 4 },
  { name: '差评', value: 3, holds: (scores: number) => scores < 3 },
]

export const evaluationEndpoints = [
  get('/good/appraise/list', (call) => {
    const { world, params } = call
    const found = evaluationsOf(world, params)
    // The header is computed before the score tab is applied, so its counts cover every tab
    // whichever one is selected.
    if (params.number('prepare')) return prepared(scoreHeader(found))
    const tab = scoreTabs.find(({ value }) => value === params.number('scores'))
    // A `scores` value that matches no tab filters nothing, the same as 0.
    const underTab = found.filter(({ scores }) => tab?.holds(scores) ?? true)
    const page = pageOf(underTab, params)
    return pagedInside(withRows(page, (evaluation) => rowOf(call, evaluation)))
  }),

  get('/good/appraise/info', (call) => {
    const evaluation = evaluations(call.world).find(call.params.number('id'))
    return evaluation ? ok({ ...rowOf(call, evaluation), ...subjectOf(call.world, evaluation) }) : refuse('该评价不存在')
  }),

  post(
    '/good/appraise/like',
    signedIn((call) => {
      const evaluation = evaluations(call.world).find(call.params.number('id'))
      if (!evaluation) return refuse('该评价不存在')
      // The toggle must come before evaluationRow, which supplies the state and the count sent
      // back. Liking twice takes the like back.
      toggleMark(call.world, 'like', call.userId, 'evaluation', evaluation.id)
      const { isLike, like_num } = evaluationRow(call, evaluation)
      return ok({ isLike, like_num })
    }),
  ),
]

/** Those of one treatment or one clinic, the latest first. */
function evaluationsOf(world: World, params: Params<'company_id' | 'goods_id'>): Evaluation[] {
  // A treatment id outranks a clinic id when both are sent. With neither, the result is empty
  // instead of every evaluation there is.
  const goods = params.number('goods_id')
  const company = params.number('company_id')
  return evaluations(world)
    .all.filter(({ goods_id, company_id }) => (goods ? goods_id === goods : Boolean(company) && company_id === company))
    .toSorted((one, other) => other.created_at - one.created_at)
}

const rowOf = (reader: Reader, evaluation: Evaluation): EvaluationRecord => ({
  ...evaluationRow(reader, evaluation),
  status: { value: 1 },
  statusStr: '',
})

function scoreHeader(found: Evaluation[]) {
  // Averages are texts with one decimal: scores of 5, 4 and 4 give 13 / 3, shown as '4.3'. The
  // check for an empty list avoids dividing by zero.
  const average = (field: 'scores' | 'milieus' | 'professions' | 'services' | 'effects') =>
    found.length ? (found.reduce((sum, evaluation) => sum + evaluation[field], 0) / found.length).toFixed(1) : '0'
  // The limit of 4 has to match the second entry of scoreTabs, or the rate and the tab's count
  // would disagree. Two good ones out of three give 67, and no evaluations at all give 100.
  const good = found.filter(({ scores }) => scores >= 4).length
  return {
    scores: Object.fromEntries(scoreTabs.map(({ name, value, holds }) => [value, { name, value, count: found.filter(({ scores }) => holds(scores)).length }])),
    scoreInfo: {
      scores: { name: '综合评分', value: average('scores') },
      milieus: { name: '环境', value: average('milieus') },
      professions: { name: '专业', value: average('professions') },
      services: { name: '服务', value: average('services') },
      effects: { name: '效果', value: average('effects') },
      praise_rate: { name: '好评率', value: found.length ? Math.round((good / found.length) * 100) : 100 },
    },
  }
}

/** What was evaluated, and where. */
function subjectOf(world: World, { goods_id, service_id, store_id, company_id }: Evaluation) {
  // The treatment is tried first; only when none is found is the evaluation taken to be about a
  // shop's service.
  const treatment = treatments(world).find(goods_id)
  if (treatment) {
    return {
      getAcGoodInfo: { good_image: treatment.gallery[0] ?? '', good_name: treatment.name, good_price: `￥${mainSku(treatment)?.sale_price ?? ''}` },
      company: { name: clinics(world).find(company_id)?.name ?? '' },
      goodSaleStatus: { status: Number(isOnSale(world, treatment)), goods_id },
    }
  }
  // This branch keeps the same shape as the one above, so `goods_id` carries the service id here
  // and the name comes from the shop. A service that is not found leaves empty texts and a bare
  // currency sign.
  const service = services(world).find(service_id)
  return {
    getAcGoodInfo: { good_image: service?.image_url ?? '', good_name: service?.goods_name ?? '', good_price: `￥${service?.sale_price ?? ''}` },
    company: { name: shops(world).find(store_id)?.name ?? '' },
    goodSaleStatus: { status: 0, goods_id: service_id },
  }
}
