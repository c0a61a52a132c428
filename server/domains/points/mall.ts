/*
 * Serves the points mall: its home page, the goods lists, and exchanging Dewbit for goods. Reading
 * endpoints take goods from mallGoods for the current world and shape them with mallRow or
 * mallDetail, so a list and a detail page agree. The app can ask checkgoods first, but setorder
 * runs the same refusalOf again before it exchanges anything. Past exchanges are looked up among
 * those of the signed-in member.
 */
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, prepared, refuse, withRows } from '../../frame/reply'
import { dewbitOf } from '../../records/dewbit'
import { finder } from '../../records/finder'
import { claimNewUserGift } from '../../records/new-user-gift'
import { exchange, exchangeDetail, exchangeRow, exchangesOf, receiverIn, refusalOf } from './exchanges'
import { mallDetail, mallGoods, mallRow, series, type MallGoods } from './mall-goods'

const slides = [
  { image: 'mall/slide-sun.png', title: '防晒好物上新', url: '/pagesA/shopping/shop-detail?name=防晒出门&series_id=1' },
  { image: 'mall/slide-service.png', title: '服务也能兑换', url: '/pagesA/shopping/shop-detail?name=服务兑换&series_id=6' },
  { image: 'mall/slide-earn.png', title: 'Dewbit 这样攒', url: '/pagesA/task-center/index' },
]

const onHome = 4

/**
 * The position in this list is the orderBy value that the app sends back, so reordering it changes
 * what a request means. The first entry compares everything as equal, and since toSorted is stable
 * the goods keep their given order.
 */
const orders: { name: string; sort: (one: MallGoods, other: MallGoods) => number }[] = [
  { name: '默认', sort: () => 0 },
  { name: 'Dewbit值从低到高', sort: (one, other) => one.points - other.points },
  { name: 'Dewbit值从高到低', sort: (one, other) => other.points - one.points },
  { name: '最新上架', sort: (one, other) => other.id - one.id },
]

export const mall = [
  get('/mall/config', ({ world, userId }) => ok({ slide: { items: slides }, total: userId ? dewbitOf(world, userId) : '' })),

  get('/mall/catelist', ({ world }) =>
    ok(
      series.map((cate) => {
        const goods = mallGoods(world).all.filter(({ series_id }) => series_id === cate.id)
        // A series with five goods shows four and sets more; one with exactly four shows them all
        // and leaves it false.
        return { cate, more: goods.length > onHome, list: goods.slice(0, onHome).map(mallRow) }
      }),
    ),
  ),

  /** What the task centre shows: within reach of most, and in stock. */
  get('/mall/recommendlist', ({ world }) =>
    ok(
      mallGoods(world)
        .all.filter(({ stock, points, for_newcomers }) => stock > 0 && points < 1000 && !for_newcomers)
        .toSorted((one, other) => other.points - one.points)
        .slice(0, 6)
        .map(mallRow),
    ),
  ),

  get('/mall/goodslist', ({ world, params }) => {
    // With prepare set, the answer is the choice of orderings, and no goods are searched.
    if (params.number('prepare')) return prepared({ orderBy: orders.map(({ name }, value) => ({ value, name })) })
    const fits = finder(params.text('search'))
    // Without an upper bound Infinity lets goods of any price through. Both bounds are inclusive.
    const [from, to] = [params.number('points_start'), params.number('points_end', Infinity)]
    const found = mallGoods(world)
      .all.filter(({ series_id, name, points }) => series_id === params.number('series_id') && fits(name) && points >= from && points <= to)
      .toSorted((orders[params.number('orderBy')] ?? orders[0]!).sort)
    // Paging comes after filtering and sorting, so pages follow the chosen order; only the rows of
    // this page are turned into mallRow.
    const page = pageOf(found, params, 20)
    return pagedInside(withRows(page, mallRow))
  }),

  get('/mall/detail', (call) => {
    const goods = mallGoods(call.world).find(call.params.number('id'))
    return goods ? ok(mallDetail(call, goods)) : refuse('该商品不存在')
  }),

  post(
    '/mall/checkgoods',
    signedIn(({ world, userId, params }) => {
      const goods = mallGoods(world).find(params.number('id'))
      if (!goods) return refuse('该商品不存在')
      const refusal = refusalOf(world, userId, goods)
      // The refusal's own code goes along, so the app can tell the reasons apart. setorder passes
      // on the message alone.
      return refusal ? refuse(refusal.message, { code: refusal.code }) : ok()
    }),
  ),

  post(
    '/mall/setorder',
    signedIn(({ world, userId, params }) => {
      const goods = mallGoods(world).find(params.number('goods_id'))
      if (!goods) return refuse('该商品不存在')
      const receiver = receiverIn(params)
      // receiverIn answers a string when something is wrong with the address, and that string is
      // the message. This is looked at before refusalOf, so a bad address is named first.
      if (typeof receiver === 'string') return refuse(receiver)
      const refusal = refusalOf(world, userId, goods)
      return refusal ? refuse(refusal.message) : ok({ id: exchange(world, userId, goods, receiver).id })
    }),
  ),

  get(
    '/mall/orderlist',
    signedIn(({ world, userId, params }) => {
      const page = pageOf(exchangesOf(world, userId), params, 20)
      return pagedInside(withRows(page, exchangeRow))
    }),
  ),

  get(
    '/mall/orderdetail',
    signedIn(({ world, userId, params }) => {
      // The search runs within the member's own exchanges, so the id of somebody else's gets the
      // same answer as one that does not exist.
      const found = exchangesOf(world, userId).find(({ id }) => id === params.number('id'))
      return found ? ok(exchangeDetail(found)) : refuse('该兑换记录不存在')
    }),
  ),

  /** The new-user gift. */
  post(
    '/mall/getintegral',
    signedIn(({ world, userId }) => {
      const desc = claimNewUserGift(world, userId)
      // The code stands after the spread to replace the one from ok: here 1 means that a gift was
      // claimed and 0 that there was none.
      return { ...ok({ desc }), code: desc ? 1 : 0 }
    }),
  ),
]
