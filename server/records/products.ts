/*
 * Turns what a shop's owner sends about a service into a changed or new service, and keeps a log
 * of what was done with it. The log begins with entries derived from the services that exist when
 * it is first used, and noteProduct adds to them. That is why a submission opens the log before it
 * adds a service. The submissions that are there from the start are built from the first services
 * of shop 1.
 */
import { perWorld, type World } from '../world'
import { services, shops, type Block, type Service } from './shops'
import { reviewStatus, submissionKind, type Submission } from './submissions'
import { Table } from './table'
import { daysAgo } from './times'

/** What a shop's owner can say about a service. */
export type Product = Pick<Service, 'goods_name' | 'cate_id' | 'image_url' | 'gallery' | 'sale_price' | 'market_price' | 'content'>

/** What was done with a product. */
interface LogEntry {
  id: number
  goods_id: number
  name: string
  user_id: number
  at: number
}

const log = perWorld(
  (world) =>
    new Table<LogEntry>(
      services(world).all.flatMap(({ id, store_id, is_sale }, index) => {
        const user_id = shops(world).find(store_id)?.user_id ?? 0
        const names = ['新建', '审核通过', ...(is_sale ? [] : ['下架'])]
        // Each service has three ids set aside: the third one (index 2) gets 7 and 8, and 9 only
        // if it is off sale. A service with id 100 was created 150 days ago and approved 149.6
        // days ago.
        return names.map((name, step) => ({ id: index * 3 + step + 1, goods_id: id, name, user_id, at: daysAgo(world, 160 - (id % 90) - step * 0.4) }))
      }),
    ),
)

/** Newest first. */
export const productLog = (world: World, goodsId: number): LogEntry[] =>
  log(world)
    .all.filter(({ goods_id }) => goods_id === goodsId)
    .toSorted((one, other) => other.at - one.at || other.id - one.id)

export const noteProduct = (world: World, { id, store_id }: Service, name: string) =>
  void log(world).add({ goods_id: id, name, user_id: shops(world).find(store_id)?.user_id ?? 0, at: world.now() })

/** All that a shop has, on sale or not. */
export const productsOf = (world: World, shopId: number): Service[] =>
  services(world).all.filter(({ store_id, is_deleted }) => store_id === shopId && !is_deleted)

export const productSubmissions = submissionKind<Product>({
  name: ({ goods_name }) => `商品「${goods_name}」`,
  apply(world, submission) {
    // An id that finds no service means a new one. For a deleted service the text is returned and
    // nothing changes.
    const known = services(world).find(submission.table_id)
    if (known?.is_deleted) return '商品已删除'
    // It begins with what there was before
    log(world)
    // A new service needs values for what the owner cannot say; it is on sale at once.
    const service =
      known ??
      services(world).add({
        ...submission.content,
        store_id: submission.store_id,
        duration: 60,
        sale_num: 0,
        earlier_favorites: 0,
        video: '',
        video_img: '',
        is_sale: 1,
        is_deleted: 0,
      })
    // The deep copy keeps later changes to the service out of the submission, which stays as it
    // was sent. It also replaces the gallery and content that a new service has just taken over by
    // reference.
    Object.assign(service, structuredClone(submission.content))
    // Ties the submission to the service just created, so that it no longer counts as one for
    // something new.
    submission.table_id = service.id
    noteProduct(world, service, known ? '修改通过' : '新建通过')
  },
  seeds: earlierSubmissions,
})

/** What the owner whom people can log in as has sent before. */
function earlierSubmissions(world: World): Submission<Product>[] {
  // With fewer than three products there is no history at all.
  const [first, second, third] = productsOf(world, 1)
  if (!first || !second || !third) return []
  // Writes a submission as passed, decided about 11 hours after it was sent; `beside` comes last
  // and so overrides any of this.
  const sent = (service: Service, days: number, beside: Partial<Submission<Product>>): Omit<Submission<Product>, 'id'> => {
    const { goods_name, cate_id, image_url, gallery, sale_price, market_price, content } = service
    const created_at = daysAgo(world, days)
    return {
      store_id: 1,
      table_id: service.id,
      content: structuredClone({ goods_name, cate_id, image_url, gallery, sale_price, market_price, content }),
      status: reviewStatus.passed,
      remark: '',
      created_at,
      approve_at: created_at + 40_000_000,
      ...beside,
    }
  }
  // The id 0 becomes the table_id: this product was refused and never got a service of its own.
  const promising: Service = { ...third, id: 0, goods_name: '7天焕白美容院级护理' }
  return [
    sent(first, 61, {}),
    sent(second, 34, { status: reviewStatus.withdrawn }),
    sent(promising, 12, { status: reviewStatus.refused, remark: '商品名称里的<b>“7天焕白”</b>是对效果的承诺。请写清楚做什么、做多久，不要写效果和期限。' }),
  ].map((submission, index) => ({ id: index + 1, ...submission }))
}

/**
 * Lets a caller treat unchecked input as blocks. An empty list passes, null entries fail, and
 * fields other than the one the type needs are not looked at.
 */
export const isDescription = (blocks: unknown[]): blocks is Block[] =>
  blocks.every((block) => {
    const { type, content, image } = (block ?? {}) as Record<string, unknown>
    return (type === 'text' && typeof content === 'string') || (type === 'img' && typeof image === 'string')
  })
