/*
 * Gives the pages that need more than a bare address the parameters, stored records and expected
 * refusals to open them with. `samples` is keyed by path, and its mapped type ties each entry to
 * the parameters of that very page, so one borrowed from another page does not compile. Entries
 * are optional: whoever looks up a path has to be ready for undefined and fall back on `id` 1.
 * `people` is looked up separately, by field and not by path, and gives the number to log in with.
 */
import type { Pages, Path } from '@/runtime/pages'

/** What a page needs so that it has something to show. */
export interface Sample<P extends Path = Path> {
  /**
   * Partial, so a sample names only what matters for its page. The price is that the compiler does
   * not report a required parameter that was left out, though it does report one of the wrong
   * type. Values are not always plain: `groupGoods` is an object and `evaluations` a list, while
   * the `item` of the web view is already JSON text. Whoever builds an address from them has to
   * turn objects into text first.
   */
  query?: Partial<Pages[P]>
  /** Records that the page before leaves in the phone's storage. */
  stored?: Record<string, unknown>
  /** True where the local server rightly refuses one of the page's calls. */
  refused?: boolean
}

/**
 * Shared by the four pages of one group purchase, from the order to its result, so a change here
 * reaches all of them. `as const` keeps the type of `from` at exactly 1. In an object declared on
 * its own, a plain 1 would widen to number and no longer fit a parameter that allows only certain
 * values. Prices are strings with two decimals, here as in the other samples.
 */
const groupBuy = {
  query: { groupGoods: { id: 401, group_id: 5019, goods_id: 1, goods_name: '光子嫩肤单次', groupon_price: '459.00', from: 1 as const } },
}

/**
 * The clinic's counterpart, which also carries a `reserve_price` and a `groupName`. Three pages
 * use it as it is, and the clinic's `group-detail` spreads its `query` after `type` and `isJoin`.
 * Because the spread comes last, a key of either name added here would replace the value given
 * there. The spread copies only the outer level, so `groupGoods` is one and the same object in all
 * four, and changing it through one entry would change the others.
 */
const clinicGroup = {
  query: {
    groupGoods: {
      id: 205,
      group_id: 5022,
      goods_name: '冷光美白 情侣团',
      groupon_price: '780.00',
      reserve_price: '80.00',
      from: 1 as const,
      groupName: '林小满',
    },
  },
}

/** Each field adds its own. Pages that are not named are opened with `id` 1: the local server has an entry 1 of nearly everything. */
export const samples: { [P in Path]?: Sample<P> } = {
  '/pages/goods/list': { query: { category_id: 4 } },
  '/pages/goods/project-list': {
    stored: {
      projectData: {
        one: { id: 4, name: '皮肤美容' },
        two: { id: 401, index: 0, name: '淡斑提亮' },
        three: { id: 40101, index: 0, name: '光子嫩肤', project_id: 1 },
      },
    },
  },
  '/pagesC/search/index': { query: { keyword: '光子', navIndexParents: 0 } },
  '/pagesC/search/search-fruit': { query: { id: 2 } },
  '/pages/order/createOrder': { query: { goods_id: 4, sku_id: 1009 } },
  '/pages/order/order_detail': { query: { order_id: 10001 } },
  '/pages/money/pay': { query: { order_id: 10001 } },
  '/pagesA/goods-seckill/goods': { query: { id: 401 } },
  '/pagesA/goods-seckill/createOrder': groupBuy,
  '/pagesA/goods-seckill/pay': groupBuy,
  '/pagesA/goods-seckill/group-pay-detail': groupBuy,
  '/pagesA/goods-seckill/pay-success-fail': groupBuy,
  '/pagesA/goods-seckill/join-group': { query: { id: 401, user_id: 1 } },
  '/pagesA/goods-seckill/share': { query: { id: 401, from: 1 } },
  '/pagesA/goods-seckill/seckill-goods': { query: { id: 301 } },
  '/pagesB/hospital/activity-detail': { query: { id: 1, hospitalId: 1 } },
  '/pages/goods/evaluate-list': { query: { evaluations: [{ id: 1, createdAt: '2026-05-20', remark: '恢复得很快', isLike: 0, like_num: 2 }] } },
  '/pagesA/notice/pt-comment': { query: { notice: { id: 1, created_at: '2026-05-20 10:00', is_read: 0 } } },
  '/pages/news/web-view': { query: { item: JSON.stringify({ tianType: 'networkhot', hotKeyWord: [{ title: '换季护肤', hot: 1 }] }) } },
  '/pagesB/free-face/more_project': { query: { selectList: ['光子嫩肤'] } },
  '/pagesB/hospital/group-detail': { query: { id: 201 } },
  '/pagesB/hospital/groupPay/createOrder': clinicGroup,
  '/pagesB/hospital/groupPay/pay': clinicGroup,
  '/pagesB/hospital/groupPay/wxpay': clinicGroup,
  '/pagesB/hospital/groupPay/group-detail': { query: { type: 'kt_succ', isJoin: false, ...clinicGroup.query } },
  '/pagesB/hospital/groupPay/group-detail-share': { query: { id: 201, from: 'groups' } },
  '/pagesB/hospital/groupPay/share': { query: { id: 201, from: 1, payed: 1, user_id: 1, groupon_id: 201 } },
  '/pagesB/hospital/groupPay/join': { query: { groupon_id: 201, user_id: 79 } },
  '/pagesA/gift-pack/gift-pack': { query: { couponId: 1 } },
  '/pagesB/bargain/bargain-detail': { query: { id: 8002 } },
  '/pagesB/raffle/bargain-detail': { query: { id: 8005 } },
  '/pagesC/my-coupon/coupon-hospistalgoods-list': { query: { coupon_id: 2 } },
  '/pagesC/my-coupon/coupon-lifegoods-list': { query: { coupon_id: 17 } },
  '/pagesA/friend-list/contribute-profit': { query: { user_id: 75 } },
  '/pagesA/register-upload/register': { query: { userCode: 'LFLT' } },
  '/pagesA/register-upload/register-active': { query: { code: 'LFLT' } },
  '/pagesA/register-upload/visit-statistics': { query: { user_code: 'LFLT' } },
  '/pagesA/shopping/shop-detail': { query: { name: '防晒出门', series_id: 1 } },
  '/pagesA/goods-detail/exchange-detail': { query: { id: 5 } },
  '/pagesA/news-detail/dt_detail': { query: { articles_id: 1 } },
  '/pagesC/life/index-secondary': { query: { cates_id: 2001 } },
  '/pagesC/life/goods-more': { query: { store_id: 1 } },
  '/pagesA/news-detail/dairy-project': { query: { id: 1, user_id: 1 } },
  '/pagesC/life/craftsman-list': { query: { store_id: 1 } },
  '/pagesC/order/createOrder': { query: { goods_id: 1001 } },
  '/pagesC/order/pay': { query: { order_id: 10016, total_money: '98.00' } },
  '/pagesC/order/draw_reason': { query: { order_id: 10014, store_id: 1 } },
  '/pagesC/order/order-comment': { query: { order_id: 10008, tabType: 1 } },
  '/pagesC/order/comment-success': { query: { good_id: 1 } },
  '/pagesC/settle-in/agreement': { query: { code: 'life_beauty_honesty' } },
  '/pagesC/product-admin/search-product': { query: { store_id: 1, flag: 0 } },
  '/pagesC/product-admin/add-product': { query: { store_id: 1, table_id: 1001 } },
  '/pagesC/product-admin/product-audit': { query: { store_id: 1 } },
  '/pagesC/product-admin/describe-content': { query: { content: [{ type: 'text', content: '热敷二十分钟，再按二十分钟。' }] } },
  '/pagesC/store-information/business-time': { query: { business_days: [1, 2], timer: '09:00-18:00' } },
  '/pagesC/store-information/specail-serve': { query: { facilities: [], consumes: [] } },
  '/pagesC/finace-admin/order-detail': { query: { store_id: 1, id: 9033 } },
  '/pagesC/finace-admin/band-brank': { query: { store_id: 1, mobile: '13800138003' } },
  // No card is bound yet, and nobody has taken money out
  '/pagesB/withdraw/reset_password': { refused: true },
  '/pagesB/withdraw/password': { query: { type: 'partner', first: '135790' } },
  '/pagesB/withdraw/withdraw_detail': { query: { type: 'partner', id: 1 }, refused: true },
  '/pagesB/intent-client/expense-list': { query: { customerId: 1, status: 32 } },
  '/pagesB/intent-client/go-consult': { query: { id: 1, customerId: 1 } },
}

/** Fields whose pages are for certain people. All others are shown to the member. */
export const people: Record<string, string> = {
  partners: '13800138002',
  wallet: '13800138002',
  merchant: '13800138003',
}
