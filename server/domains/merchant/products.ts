/*
 * Lets a shop owner list products, switch them on or off sale, delete them, read their log and
 * send in new or changed ones. A sent form leaves the product as it is: productIn checks it and
 * productSubmissions files it, after which it appears among the submissions and may be withdrawn
 * until there is a result. Sale and deletion, by contrast, act on the product at once, and a
 * product must be off sale before it can be deleted. The handlers run inside forOwner, which hands
 * them the shop that their lookups are bound to.
 */
import type { Product as ProductRecord, ProductCategory, ProductDraft, ProductAudit } from '@/api/types/merchant'
import { get, post, type Call } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, prepared, refuse, withRows } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { shopCategories, findCategory } from '../../records/categories'
import { finder } from '../../records/finder'
import { cents, yuan } from '../../records/money'
import { isDescription, noteProduct, productLog, productsOf, productSubmissions, type Product } from '../../records/products'
import { forOwner } from '../../records/shop-owners'
import { serviceRow, services, type Service, type Shop } from '../../records/shops'
import { reviewStatus, type Submission } from '../../records/submissions'
import { dateTimeText } from '../../records/times'

/**
 * A call together with the shop that forOwner found for it. Helpers take both, so that they look
 * inside that one shop.
 */
type OwnerCall = Call & { shop: Shop }

const saleTabs = [
  { value: -1, name: '全部' },
  { value: 1, name: '上架中' },
  { value: 0, name: '已下架' },
]
/**
 * Compares numbers, 1 for on sale and 0 for off. A tab value other than these and -1 matches
 * nothing and gives an empty list.
 */
const isUnder = ({ is_sale }: Service, tab: number) => tab === -1 || is_sale === tab

/**
 * Serves both as the tabs of the list and as the source of the names in reviewName, so a tab and
 * the rows under it carry the same wording.
 */
const reviewTabs = [
  { value: -1, name: '全部' },
  { value: reviewStatus.waiting, name: '审核中' },
  { value: reviewStatus.refused, name: '不通过' },
  { value: reviewStatus.passed, name: '已通过' },
  { value: reviewStatus.withdrawn, name: '已撤销' },
]
/**
 * A status without a tab gets an empty name instead of failing the whole list.
 */
const reviewName = (status: number) => reviewTabs.find(({ value }) => value === status)?.name ?? ''

/**
 * Searches the shop's own products, so the id of another shop's product gives undefined just like
 * an unknown one, and callers answer both alike.
 */
const productOf = ({ world, shop }: OwnerCall, id: number) => productsOf(world, shop.id).find((service) => service.id === id)

/**
 * Takes the figures from serviceRow and adds what concerns the owner: whether it is on sale, and
 * as 1 or 0 whether a submission for it is waiting.
 */
function rowOf(call: OwnerCall, service: Service): ProductRecord {
  const { id, goods_name, image_url, sale_price, market_price, sale_num, favorite_num } = serviceRow(call, service)
  return {
    id,
    goods_name,
    image_url,
    sale_price,
    market_price,
    sale_num,
    favorite_num,
    is_sale: { value: service.is_sale, name: service.is_sale ? '上架中' : '已下架' },
    isApprove: Number(productSubmissions.isWaiting(call.world, call.shop.id, id)),
  }
}

/** The form as it stood, or the product as customers see it. */
function formOf({ shop }: OwnerCall, { goods_name, cate_id, image_url, gallery, sale_price, market_price, content }: Product): ProductDraft {
  // A category that is no longer found leaves its name empty, so the form still opens and the
  // owner can choose another.
  return { store_id: shop.id, cate_id, cate_name: findCategory(cate_id)?.name ?? '', name: goods_name, market_price, sale_price, image_url, gallery, content }
}

/**
 * Two levels deep. Top categories have parent 0 and inner ones the id of the category around them.
 * Without inner ones, child.length is 0 and spreading it adds nothing, so the children key is
 * absent rather than an empty list.
 */
const categoryTree = (): ProductCategory[] =>
  shopCategories.map(({ id, name, child }) => ({
    id,
    name,
    parent_id: 0,
    ...(child.length && { children: child.map((inner) => ({ id: inner.id, name: inner.name, parent_id: id })) }),
  }))

/** What was sent, or what is wrong with it. */
function productIn({ params }: Call<keyof ProductDraft>): Product | string {
  // Prices are turned into cents for the check and written back through yuan, so what is filed has
  // the form yuan gives, not the text as typed.
  const [sale, market] = [cents(params.text('sale_price')), cents(params.text('market_price'))]
  const gallery = params.texts('gallery')
  const content = params.list('content')
  const goods_name = params.text('name')
  // The checks run from here downwards and stop at the first failure, so the owner is told one
  // thing at a time. A text as result means refusal, and callers tell the two apart by typeof.
  if (!findCategory(params.number('cate_id'), shopCategories)) return '商品分类不能为空'
  if (!goods_name) return '商品名称不能为空'
  // A name of 40 characters passes, one of 41 is refused.
  if (goods_name.length > 40) return '商品名称不能超过40字'
  if (!params.text('image_url')) return '商品封面不能为空'
  if (!gallery.length) return '商品相册不能为空'
  if (sale <= 0 || market <= 0) return '请输入正确的价格'
  if (!content.length || !isDescription(content)) return '图文详情不能为空'
  return {
    goods_name,
    cate_id: params.number('cate_id'),
    image_url: params.text('image_url'),
    gallery,
    sale_price: yuan(sale),
    market_price: yuan(market),
    content,
  }
}

/**
 * Carries just enough of the content for a row. The whole form is fetched through approvegood with
 * prepare and the submission's id.
 */
const submissionRow = ({ id, table_id, status, content, remark }: Submission<Product>): ProductAudit => ({
  id,
  table_id,
  status: { value: status, name: reviewName(status) },
  goods_name: content.goods_name,
  content: { image_url: content.image_url, sale_price: content.sale_price },
  remark,
})

export const productEndpoints = [
  get(
    '/lifebeauty/smgoodslist',
    forOwner((call) => {
      const { world, params, shop } = call
      const all = productsOf(world, shop.id)
      // Counted over all products before any search, so the numbers on the tabs do not change with
      // the search text.
      if (params.number('prepare') === 1)
        return prepared({ sale: saleTabs.map((tab) => ({ ...tab, count: all.filter((product) => isUnder(product, tab.value)).length })) })
      const search = params.text('search')
      const fits = finder(search)
      // An id must match in full while names go through the finder: searching 12 finds product 12
      // by its id, but not product 120.
      const found = all.filter((product) => isUnder(product, params.number('sale', -1)) && (String(product.id) === search || fits(product.goods_name)))
      const page = pageOf(found, params, 100)
      return pagedInside(withRows(page, (product) => rowOf(call, product)))
    }),
  ),

  post(
    '/lifebeauty/sale',
    forOwner((call) => {
      const { world, params } = call
      const product = productOf(call, params.number('id'))
      if (!product) return refuse('商品不存在')
      // Anything other than 1 takes the product off sale.
      const sale = Number(params.number('sale') === 1)
      // Must come before the assignment, which would wipe out the difference it looks for. Asking
      // for the state the product is already in succeeds without a second log entry.
      if (product.is_sale !== sale) noteProduct(world, product, sale ? '上架' : '下架')
      product.is_sale = sale
      return ok()
    }),
  ),
  post(
    '/lifebeauty/del',
    forOwner(({ world, params, shop }) => {
      const product = services(world).find(params.number('id'))
      // services spans the shops, so ownership is checked here. An unknown id gives undefined,
      // which is no shop's id either, and gets the same refusal.
      if (product?.store_id !== shop.id) return refuse('商品不存在', { data: false })
      if (product.is_sale) return refuse('请先下架商品', { data: false })
      // The record is marked, not taken out of the table.
      product.is_deleted = 1
      return ok(true)
    }),
  ),
  get(
    '/lifebeauty/oploglist',
    forOwner((call) => {
      const { world, params } = call
      const product = productOf(call, params.number('id'))
      if (!product) return refuse('商品不存在')
      const page = pageOf(productLog(world, product.id), params)
      return pagedInside(
        withRows(page, ({ id, name, user_id, at }) => ({
          id,
          type: { name },
          user: { mobile: accountOf(world, user_id)?.mobile ?? '' },
          created_at: dateTimeText(at),
        })),
      )
    }),
  ),

  post(
    '/lifebeauty/approvegood',
    forOwner((call) => {
      const { world, params, shop } = call
      // Three different ids: an earlier submission to reopen, a product to open, and the product
      // that a sent form is meant to change.
      const [approveId, id, tableId] = [params.number('approve_id'), params.number('id'), params.number('table_id')]
      if (params.number('prepare') === 1) {
        // With neither id the form is a blank one and needs nothing but the categories.
        if (!approveId && !id) return ok({ cate_id: categoryTree() })
        // A submission found by approve_id wins over the product. If there is none, the product as
        // it now stands fills the form.
        const sent = productSubmissions.find(world, shop.id, approveId)?.content ?? productOf(call, id)
        return sent ? ok({ cate_id: categoryTree(), detail: formOf(call, sent) }) : refuse('商品不存在')
      }
      const content = productIn(call)
      if (typeof content === 'string') return refuse(content)
      // Keeps an owner from filing a change to another shop's product. Without a table_id there is
      // no product to look up.
      if (tableId && !productOf(call, tableId)) return refuse('商品不存在')
      const submission = productSubmissions.file(world, { store_id: shop.id, table_id: tableId, content })
      return submission ? ok() : refuse('该商品正在审核中，请等待结果')
    }),
  ),
  get(
    '/lifebeauty/approvegoodslist',
    forOwner(({ world, params, shop }) => {
      const all = productSubmissions.of(world, shop.id)
      // Used for the counts as well as the page, so a tab's number matches the rows it opens.
      const under = (tab: number) => (tab === -1 ? all : all.filter(({ status }) => status === tab))
      if (params.number('prepare') === 1) return prepared({ status: reviewTabs.map((tab) => ({ ...tab, count: under(tab.value).length })) })
      const page = pageOf(under(params.number('status', -1)), params)
      return pagedInside(withRows(page, submissionRow))
    }),
  ),
  post(
    '/lifebeauty/revokeapprove',
    forOwner(({ world, params, shop }) => {
      const submission = productSubmissions.find(world, shop.id, params.number('id'))
      if (!submission) return refuse('记录不存在', { data: false })
      // Withdrawing may fail even though the submission exists: once it has a result, the owner
      // can no longer take it back.
      return productSubmissions.withdraw(submission) ? ok(true) : refuse('已有审核结果，不能撤销', { data: false })
    }),
  ),
]
