/*
 * Lets a member claim Dewbit for a treatment paid for elsewhere, and lists those claims by their
 * state. A claim sent in is checked, stored as processing and handed to a review, which later
 * calls `decide` with a refusal or an empty text. Only an approval books Dewbit, and either
 * outcome notifies the member. The claims of a world live in one table in the order they were
 * added, and lists and counts read it through `claimsOf`.
 */
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedWithMeta, pageOf, refuse, withRows } from '../../frame/reply'
import { isMobile } from '../../records/accounts'
import { bookDewbit, countEarlier } from '../../records/dewbit'
import { cents } from '../../records/money'
import { notify } from '../../records/notifications'
import { askForReview } from '../../records/reviews'
import { ruleOf } from '../../records/rules'
import { Table } from '../../records/table'
import { dateTimeText, daysAgo } from '../../records/times'
import { perWorld, type World } from '../../world'

/**
 * The app sends these numbers as the `status` of the list, so they are part of the interface and
 * not free to change.
 */
const state = { processing: 0, refused: -1, complete: 1 } as const

/** Dewbit that somebody asks for after a treatment which was not bought in the app. */
interface Claim {
  id: number
  user_id: number
  name: string
  mobile: string
  clinic: string
  project: string
  /** Cents. */
  price: number
  gallery: string[]
  /** Milliseconds. */
  created_at: number
  state: (typeof state)[keyof typeof state]
  /** Why it was refused. */
  reason: string
}

/** Ten for every hundred yuan. */
const earned = ({ price }: Claim) => Math.min(Math.floor(price / 10_000) * 10, 2000)

const clinic = '厦门澜屿白医疗美容门诊部'
/**
 * Oldest first, because `claimsOf` reverses the table to get the newest on top. Prices are cents:
 * 960,000 is 96 full hundreds of yuan and earns 960 Dewbit, 680,000 earns 680. The limit of 2000
 * is reached at 20,000 yuan.
 */
const seeds: (Pick<Claim, 'clinic' | 'project' | 'price' | 'state'> & { days: number; reason?: string })[] = [
  { days: 97.6, clinic, project: '水光注射 三次卡', price: 960_000, state: state.complete },
  { days: 41.3, clinic: '厦门集美清禾皮肤科门诊部', project: '果酸焕肤', price: 42_000, state: state.refused, reason: '照片看不清付款日期' },
  { days: 12.6, clinic, project: '射频紧肤 面部全脸', price: 680_000, state: state.complete },
]

const claims = perWorld(
  (world) =>
    new Table(
      seeds.map(({ days, reason = '', ...seed }, index): Claim => {
        const gallery = ['mall/receipt.jpg', 'place/11.jpg']
        return { id: index + 1, user_id: 1, name: '林小满', mobile: '13800138001', gallery, created_at: daysAgo(world, days), reason, ...seed }
      }),
    ),
)

const sourceOf = ({ clinic }: Claim) => `返现补登 ${clinic}`

// Just the completed claims among them count as earlier income, dated to when they were made. The
// source text is the same that `decide` books with.
countEarlier((world) =>
  claims(world)
    .all.filter((claim) => claim.state === state.complete)
    .map((claim) => ({ user_id: claim.user_id, integral: earned(claim), source: sourceOf(claim), at: claim.created_at })),
)

/** Newest first. */
const claimsOf = (world: World, userId: number) =>
  claims(world)
    .all.filter(({ user_id }) => user_id === userId)
    .reverse()

/**
 * All three texts are built and the claim's state picks one. The state -1 works as a key because
 * both sides turn into the text "-1".
 */
const told = (claim: Claim) => ({ [state.processing]: '审核中', [state.complete]: `已返${earned(claim)}Dewbit`, [state.refused]: claim.reason })[claim.state]

/**
 * An empty refusal means approval. The amount is worked out only now, from the price the claim has
 * at this moment, so a correction made while it waited counts.
 */
function decide(world: World, claim: Claim, refusal: string) {
  Object.assign(claim, { state: refusal ? state.refused : state.complete, reason: refusal })
  if (!refusal) bookDewbit(world, claim.user_id, earned(claim), sourceOf(claim))
  const outcome = refusal ? `没有通过审核：${refusal}` : `通过了审核，${earned(claim)} Dewbit 已入账。`
  notify(world, claim.user_id, { notification_type: 'points', content: `你补登的「${claim.project}」${outcome}`, redirect: '/pagesA/replenish/index' })
}

const mostPictures = 5

export const backFill = [
  get(
    '/collection_dewbit/index',
    signedIn(({ world, userId, params }) => {
      // Filtered before it is cut into pages, so that page sizes and totals refer to one state
      // alone.
      const page = pageOf(
        claimsOf(world, userId).filter((claim) => claim.state === params.number('status')),
        params,
      )
      // The time loses its last three characters, which are the seconds.
      return pagedWithMeta(
        withRows(page, (claim) => ({
          id: claim.id,
          consumption_organization: claim.clinic,
          consumption_project: claim.project,
          gallery: claim.gallery,
          apply_time: dateTimeText(claim.created_at).slice(0, -3),
          why: told(claim),
        })),
      )
    }),
  ),

  /** The only reply without the markers: the body itself holds the counts. */
  get('/collection_dewbit/count', ({ world, userId }) => {
    const count = (wanted: Claim['state']) => claimsOf(world, userId).filter((claim) => claim.state === wanted).length
    return { processing: count(state.processing), not_through: count(state.refused), complete: count(state.complete) }
  }),

  post(
    '/collection_dewbit/create',
    signedIn(({ world, userId, params }) => {
      const [name, mobile, clinic, project] = [
        params.text('name'),
        params.text('mobile'),
        params.text('consumption_organization'),
        params.text('consumption_project'),
      ]
      const price = cents(params.text('price'))
      const gallery = params.texts('gallery')
      // The first check that fails gives the answer, and nothing is stored before all four have
      // passed.
      if (!name || !clinic || !project || !gallery.length) return refuse('请填写完整的补登信息')
      if (!isMobile(mobile)) return refuse('手机号格式有误')
      if (price <= 0) return refuse('消费金额有误')
      if (gallery.length > mostPictures) return refuse(`最多上传${mostPictures}张图片`)
      const written = { name, mobile, clinic, project, price, gallery }
      // One receipt counts once. Sent again it may be corrected, until somebody has looked at it
      const former = claimsOf(world, userId).find((claim) => claim.state !== state.refused && claim.gallery.some((picture) => gallery.includes(picture)))
      // One picture in common is enough to make it the same receipt. Refused claims were left out
      // of the search, so their pictures can be used for a new claim.
      if (former) {
        // Changes the stored claim in place and asks for no second review: the one under way holds
        // this claim and will judge the new values. Its date stays the first one. A completed
        // claim is left untouched, though the reply is the same.
        if (former.state === state.processing) Object.assign(former, written)
        return ok()
      }

      // Stored before the review is asked for, so the member sees it as processing at once and
      // `decide` has a record to change.
      const claim = claims(world).add({ ...written, user_id: userId, created_at: world.now(), state: state.processing, reason: '' })
      askForReview(world, (refusal) => decide(world, claim, refusal))
      return ok()
    }),
  ),

  get('/collection_dewbit/instructions', () => ok({ content: ruleOf('replenish_attention')?.content ?? '' })),
]
