/*
 * Tells the compiler which pages exist and what each may be given; it holds only types, so nothing
 * of it runs. One table goes from a page's path to the query that the page takes, a second from a
 * name to the type of a value that is handed back. Code that names a path through `QueryOf`, as
 * `cardSender` in the wallet does, gets its fields from the first table, so a change to an entry
 * shows up there as a type error. The wallet pages build their queries from three small interfaces
 * at the end, joined with `&` in different sets.
 */
import type { AddressRecord } from '@/api/types/accounts'
import type { PrizeOrder } from '@/api/types/campaign'
import type { Decimal, Id } from '@/api/types/common'
import type { Question } from '@/api/types/content'
import type { MemberHome } from '@/api/types/diary'
import type { Evaluation } from '@/api/types/goods'
import type { ProductBlock } from '@/api/types/merchant'
import type { Notification, PlatformNotice } from '@/api/types/message'
import type { FollowUp, ReturnVisit } from '@/api/types/partner'
import type { PointsGoodsDetail } from '@/api/types/points'
import type { Shop, StoreFields } from '@/api/types/shop'
import type { PrizePayment } from '@/features/campaigns/prize-orders/prizes'
import type { Contact, Papers } from '@/features/hospitals/joining/application'
import type { ProductFields } from '@/features/merchant/products/product'
import type { OpeningHours } from '@/features/merchant/store/hours'
import type { LinkedProject } from '@/features/publishing/question-form/question'
import type { GroupGoodsRecord } from '@/shared/campaign/group-goods'
import type { SampleAddress } from '@/features/purchase/sample-addresses/sample-address'

/**
 * Adds to the interfaces of the runtime's own module instead of declaring a new one; that works
 * because the imports above make this file a module. `null` marks a page that is listed without a
 * query, while a page whose fields are all optional still has an object type, as
 * '/pagesC/settle-in/adopt' does. Values need not be text: several entries carry whole records,
 * such as `groupGoods`. Interfaces merge, so declaring a path a second time with a different type
 * is an error. An entry creates no route: `startRuntime` is given those separately.
 */
declare module '@/runtime/pages' {
  interface Pages {
    '/pages/no-network/no-network': null

    // accounts
    '/pages/public/login': { flag?: Id }
    '/pages/public/find_password': null
    '/pages/public/save_password': { phone: string }
    '/pages/public/register': { mobile?: string }
    '/pages/public/user_agree': null
    '/pages/static-page/page': { id: Id }
    '/pages/user/goods-favorite': null
    '/pages/user/user': null
    '/pagesA/public/hide_agree': null
    '/pagesB/usercenter/index': null
    '/pagesB/focus-list/focus-list': { flag?: Id }
    '/pagesB/focus-list/fans-list': { flag?: Id }
    '/pagesB/footmark/footmark': null
    '/pagesB/like/like': null
    '/pagesB/login/login': { flag?: Id }
    '/pagesB/login/bind-phone': null
    '/pagesB/login/banding-phone': null
    '/pagesB/login/banding-phone-no': null
    '/pagesB/set/evaluate': null
    '/pagesB/set/bingding-phone': null
    '/pagesB/set/about-company': null
    '/pagesB/set/revise-phone': null
    '/pagesB/set/set-password': { flag?: Id }
    '/pagesB/set/revise-password': null
    '/pagesB/set/set': null
    '/pagesB/set/account-safe': null
    '/pagesB/set/person-mesg': null
    '/pagesB/set/public': null
    '/pagesB/set/address': null
    '/pagesB/set/add-address': { address?: AddressRecord }
    '/pagesB/set/logout': null
    '/pagesB/set/logout-info': null
    '/pagesB/set/third-party': null

    // campaigns
    '/pages/index/raffle': { id: Id }
    '/pagesA/gift-pack/gift-pack': { couponId: Id }
    '/pagesA/goods-seckill/group-list': null
    '/pagesA/goods-seckill/seckill-list': null
    '/pagesA/goods-seckill/goods': { id: Id }
    '/pagesA/goods-seckill/createOrder': { groupGoods: GroupGoodsRecord }
    '/pagesA/goods-seckill/pay': { groupGoods: GroupGoodsRecord }
    '/pagesA/goods-seckill/group-pay-detail': { type?: string; groupGoods: GroupGoodsRecord }
    '/pagesA/goods-seckill/join-group': { id: Id; user_id: Id }
    '/pagesA/goods-seckill/pay-success-fail': { type?: string; groupGoods: GroupGoodsRecord }
    '/pagesA/goods-seckill/share': { id: Id; from?: Id; payed?: number; user_id?: Id }
    '/pagesA/goods-seckill/my-group': null
    '/pagesA/goods-seckill/my-seckill': null
    '/pagesA/goods-seckill/seckill-goods': { id: Id }
    '/pagesA/goods-seckill/seckill-createOrder': { groupGoods: GroupGoodsRecord }
    '/pagesA/goods-seckill/paySuccess': null
    '/pagesB/exercise/index': { id: Id }
    '/pagesB/exercise/active-rule': { id: Id }
    '/pagesB/exercise/rush-purchase': null
    '/pagesB/exercise/actives': null
    '/pagesB/set/confirm-order': { kind: 'raffle' | 'bargain'; prize: PrizeOrder }
    '/pagesB/bargain/bargain': null
    '/pagesB/bargain/bargain-detail': { id: Id }
    '/pagesB/bargain/bargain-pay': { kind?: string; payment: PrizePayment }
    '/pagesB/raffle/bargain': null
    '/pagesB/raffle/bargain-detail': { id: Id }
    '/pagesB/raffle/bargain-pay': { payment: PrizePayment }
    '/pagesC/my-coupon/index': null
    '/pagesC/my-coupon/coupon-record': null
    '/pagesC/my-coupon/coupon-hospistalgoods-list': { coupon_id: Id }
    '/pagesC/my-coupon/coupon-lifegoods-list': { coupon_id: Id }

    // community
    '/pages/news/news': null
    '/pages/news/web-view': { item: string }
    '/pages/wiki/product-wiki': null
    '/pages/wiki/wiki-detail': { id: Id }
    '/pages/wiki/wiki-scheme': { id: Id; name: string }
    '/pagesA/news-detail/new_detail': { articles_id: Id; flag?: Id }
    '/pagesA/news-detail/img_detail': { articles_id: Id }
    '/pagesA/news-detail/video_detail': { articles_id: Id }
    '/pagesA/news-detail/minvideo_detail': { articles_id: Id }
    '/pagesA/news-detail/minvideo_ndetail': { articles_id: Id }
    '/pagesA/news-detail/dt_detail': { articles_id: Id }
    '/pagesA/news-detail/comment-detail': { id: Id }
    '/pagesA/news-detail/landing_page': { id: Id }
    '/pagesA/news-detail/glowline/interest': null
    '/pagesA/news-detail/topic-detail': null
    '/pagesA/news-detail/media_center': { id: Id }
    '/pagesA/news-detail/createArticle/my-info': { id: Id; tab?: number }
    '/pagesA/news-detail/ask-detail': { id: Id; type?: 'detail' | 'list'; question?: Question }
    '/pagesA/news-detail/answer-commentdetail': { id: Id }
    '/pagesA/news-detail/dairy-detail': { id: Id }
    '/pagesA/news-detail/dairy-project': { id: Id; user_id: Id; owner?: MemberHome }

    // discovery
    '/pages/index/index': { flag?: Id }
    '/pages/index/guide': null
    '/pages/category/category': null
    '/pages/category/Korea': null
    '/pages/goods/list': { category_id?: Id; project_id?: Id; name?: string }
    '/pages/goods/project-list': { category_id?: Id; defaultSelect?: Id } // the server's links name the category, too
    '/pages/area/index': null
    '/pages/web-page/web-page': { webUrl: string; title?: string }
    '/pagesA/index/map': null
    '/pagesA/index/hospital-list': null
    '/pagesB/topic_info/index': { id: Id }
    '/pagesC/search/index': { keyword?: string; navIndexParents?: number }
    '/pagesC/search/search-fruit': { id: Id }
    '/pagesC/oral/index': null

    // hospitals
    '/pagesB/hospital/index1': { id: Id; currentIndex?: number }
    '/pagesB/hospital/index': { id: Id }
    '/pagesB/hospital/index-no': { id: Id }
    '/pagesB/hospital/group-list': { id: Id }
    '/pagesB/hospital/group-detail': { id: Id }
    '/pagesB/hospital/groupPay/createOrder': { isJoin?: boolean; groupGoods: GroupGoodsRecord }
    '/pagesB/hospital/groupPay/group-detail': { type?: string; isJoin?: boolean; my?: string; groupGoods: GroupGoodsRecord }
    '/pagesB/hospital/groupPay/group-detail-share': { id: Id; from: string }
    '/pagesB/hospital/groupPay/join': { groupon_id: Id; user_id: Id }
    '/pagesB/hospital/groupPay/edit-address': { address: AddressRecord }
    '/pagesB/hospital/groupPay/pay': { isJoin?: boolean; groupGoods: GroupGoodsRecord }
    '/pagesB/hospital/groupPay/wxpay': { isJoin?: boolean; groupGoods: GroupGoodsRecord }
    '/pagesB/hospital/groupPay/share': { id: Id; from?: Id; payed?: number; user_id?: Id; groupon_id?: Id }
    '/pagesB/hospital/activity-detail': { id: Id; hospitalId: Id }
    '/pagesB/hospital/doctor': { id: Id }
    '/pagesB/hospital/goods': { id: Id }
    '/pagesB/hospital/comment': { id: Id }
    '/pagesB/hospital/appointment': { id: Id }
    '/pagesB/hospital/join': { id?: Id }
    '/pagesB/hospital/write-infos': { id?: Id }
    '/pagesB/hospital/update-adopt': { id?: Id; contact: Contact; papers: Papers }
    '/pagesB/hospital/update-success': null
    '/pagesB/hospital/search': { id: Id }
    '/pagesB/hospital/map': { id: Id }
    '/pagesB/hospital/hospital-list': null
    '/pagesB/doctor/index': { id: Id }
    '/pagesB/doctor/doctor-detail': { id: Id }
    '/pagesB/doctor/doctor-details': { id: Id }
    '/pagesB/doctor/doctor-list': null
    '/pagesB/doctor/article-list': { id: Id }
    '/pagesB/free-face/index': null
    '/pagesB/free-face/more_project': { selectList: string[] }

    // local-shops
    '/pagesC/life/index': null
    '/pagesC/life/index-secondary': { cates_id?: Id; parent_id?: Id; type?: string }
    '/pagesC/life/shops-index': { id: Id }
    '/pagesC/life/shops-infos': { id: Id; shop?: Shop }
    '/pagesC/life/goods-detail': { id: Id }
    '/pagesC/life/craftsman': { id: Id }
    '/pagesC/life/craftsman-list': { store_id: Id }
    '/pagesC/life/share': { id: Id; name?: string }
    '/pagesC/life/goods-more': { store_id: Id; shop?: Shop }
    '/pagesC/life-beauty/index': null
    '/pagesC/order/createOrder': { goods_id: Id }
    '/pagesC/order/pay': { order_id: Id; total_money: Decimal; shown_money?: Decimal }
    '/pagesC/order/paySuccess': null
    '/pagesC/order/draw_reason': { order_id: Id; store_id: Id }
    '/pagesC/order/order-comment': { order_id: Id; tabType: Id; good_id?: Id }
    '/pagesC/order/comment-success': { good_id?: Id; tabType?: Id }

    // merchant
    '/pagesC/settle-in/index': null
    '/pagesC/settle-in/agreement': { code: string; title: string }
    '/pagesC/settle-in/verify': null
    '/pagesC/settle-in/adopt': { type?: Id }
    '/pagesC/shop/index': null
    '/pagesC/shop/make_code': { id: Id }
    '/pagesC/shop/verify_record': { id: Id }
    '/pagesC/product-admin/index': { id: Id }
    '/pagesC/product-admin/search-product': { store_id: Id; flag: Id }
    '/pagesC/product-admin/add-product': { store_id: Id; table_id?: Id; id?: Id; withdrawn?: Id }
    '/pagesC/product-admin/category-list': { cate_id: Id }
    '/pagesC/product-admin/describe-content': { content: ProductBlock[] }
    '/pagesC/product-admin/product-audit': { store_id: Id }
    '/pagesC/life-order/index': { id: Id }
    '/pagesC/store-information/index': null
    '/pagesC/store-information/form': null
    '/pagesC/store-information/store-category': null
    '/pagesC/store-information/specail-serve': { facilities: Id[]; consumes: Id[] }
    '/pagesC/store-information/modify-record': { store_id: Id }
    '/pagesC/store-information/business-time': { business_days: Id[]; timer: string }
    '/pagesC/store-information/store-address': null
    '/pagesC/finace-admin/index': { id: Id }
    '/pagesC/finace-admin/order-detail': { store_id: Id; id: Id }
    '/pagesC/finace-admin/band-brank': { store_id: Id; mobile?: string; flag?: string }
    '/pagesC/store-aptitude/index': null
    '/pagesC/store-aptitude/change-detail': null
    '/pagesC/technician-admin/index': { id: Id }
    '/pagesC/technician-admin/add-technician': { store_id: Id; type?: string; id?: Id }
    '/pagesC/technician-admin/technician-audit': { store_id: Id }
    '/pagesC/technician-admin/technician-category': { store_id: Id }
    '/pagesC/technician-admin/collected-works': { id: Id; name: string }
    '/pagesC/technician-admin/add-works': { id: Id }

    // messaging
    '/pages/notice/notice': null
    '/pages/notice/chat': { id: Id }
    '/pages/notice/report': { id: Id }
    '/pages/notice/complain': { type: string; source_from: string; id: Id; source_id?: Id }
    '/pagesA/notice/comment-list': { typeIndex?: Id }
    '/pagesA/notice/comment-detail': { id: Id; notification?: Notification }
    '/pagesA/notice/pt-comment': { notice: PlatformNotice }

    // partners
    '/pagesB/partner/commission-list': null
    '/pagesB/partner/commission-detail': { id: Id }
    '/pagesB/partner/index': null
    '/pagesB/partner/invite-partner': null
    '/pagesB/partner/info': { code?: string }
    '/pagesB/partner/edit-info': null
    '/pagesB/partner/set-info': null
    '/pagesB/partner/join': { code?: string }
    '/pagesB/partner/partner-agreement': null
    '/pagesB/intent-client/client-list': null
    '/pagesB/intent-client/intent-client': null
    '/pagesB/intent-client/add-client': null
    '/pagesB/intent-client/edit-client': { id: Id }
    '/pagesB/intent-client/follow': { id: Id; userName: string; follow_status: string }
    '/pagesB/intent-client/add-intent': { follow?: FollowUp }
    '/pagesB/intent-client/expense-list': { customerId: Id; status: Id }
    '/pagesB/intent-client/go-consult': { id: Id; customerId: Id }
    '/pagesB/intent-client/return-condition': { id: Id; follow_status: string }
    '/pagesB/intent-client/add-plan': { id: Id; plan?: ReturnVisit }
    '/pagesB/intent-client/add-follow': { id: Id; userName: string }
    '/pagesB/market/market': null

    // points
    '/pagesA/distribution/distribution': null
    '/pagesA/income/index': null
    '/pagesA/friend-list/friend-list': null
    '/pagesA/friend-list/contribute-profit': { user_id: Id }
    '/pagesA/task-center/index': { flag?: Id }
    '/pagesA/task-center/explain-text': null
    '/pagesA/task-center/invite-friends': null
    '/pagesA/register-upload/register': { userCode: string }
    '/pagesA/register-upload/register-active': { code: string }
    '/pagesA/register-upload/visit-statistics': { user_code: string }
    '/pagesA/register-upload/upload': null
    '/pagesA/shopping/index': { flag?: Id }
    '/pagesA/shopping/shop-detail': { series_id: Id; name: string }
    '/pagesA/shopping/record-notes': null
    '/pagesA/shopping/record-detail': { id: Id; flag?: Id }
    '/pagesA/goods-detail/detail': { id: Id }
    '/pagesA/goods-detail/exchange-detail': { id: Id; goods?: PointsGoodsDetail }
    '/pagesA/replenish/index': null
    '/pagesA/replenish/info': null
    '/pagesA/replenish/user-attention': null

    // publishing
    '/pagesA/news-detail/relay': null
    '/pagesA/news-detail/add_video': null
    '/pagesA/news-detail/add_dynamic': null
    '/pagesA/news-detail/add_img': null
    '/pagesA/news-detail/relevance-topic': null
    '/pagesA/news-detail/createArticle/create-one': null
    '/pagesA/news-detail/createArticle/create-two': null
    '/pagesA/news-detail/createArticle/create-three': null
    '/pagesA/news-detail/createArticle/add-shops': null
    '/pagesA/news-detail/add-ask': null
    '/pagesA/news-detail/add-answer': { id: Id; question?: Question }
    '/pagesA/news-detail/ask-category': { flag: 'list' | 'ask' }
    '/pagesA/news-detail/create-dairy': null
    '/pagesA/news-detail/create-dairy-success': null
    '/pagesA/news-detail/select-time': { type: Id; id: Id }
    '/pagesA/news-detail/credentials-example': null
    '/pagesA/news-detail/select-relate': { type?: number; tType?: number; company_id?: Id }

    // purchase
    '/pages/goods/goods': { id: Id }
    '/pages/order/order': { state?: number }
    '/pages/order/createOrder': { goods_id: Id; sku_id: Id }
    '/pages/order/order_detail': { order_id: Id; tabType?: Id }
    '/pages/order/drawback_order': null
    '/pages/order/draw_reason': { order_id: Id }
    '/pages/address/address': { source?: Id }
    '/pages/address/addressManage': { address?: SampleAddress }
    '/pages/money/pay': { order_id: Id; shown_money?: Decimal }
    '/pages/money/paySuccess': null
    '/pages/goods/share': { id: Id; name: string }
    '/pages/goods/evaluate-list': { evaluations: Evaluation[] }
    '/pagesA/evaluate-detail/index': { id: Id }
    '/pagesB/appointment/appointment': null

    // wallet
    '/pagesB/withdraw/withdraw': Wallet & Withdrawal & { flag?: Id }
    '/pagesB/withdraw/withdraw_notes': Wallet
    '/pagesB/withdraw/withdraw_detail': Wallet & { id: Id }
    '/pagesB/withdraw/withdraw_success': Wallet & { price: string; name: string }
    '/pagesB/withdraw/reset_password': Wallet & Withdrawal & { flag?: Id }
    '/pagesB/withdraw/password': Wallet & Withdrawal & { flag?: Id; token?: string; first: string }
    '/pagesB/withdraw/new_password': Wallet & Withdrawal & { flag?: Id; token?: string }
    '/pagesB/partner/banding-bank': null
    '/pagesB/partner/banding-code': Wallet & BankCard & { flag?: Id }
    '/pagesB/partner/change-bank': null
  }

  // Keyed by name and not by path, so an entry does not say which page the value comes from, and a
  // name must mean one thing throughout the app. The compiler checks the type behind a name and no
  // more: `savedAddress` and `editedAddress` are both an `AddressRecord`, so taking one for the
  // other compiles without complaint. Where two values share a type, the name is all that keeps
  // them apart.
  interface HandBacks {
    /** An entry of the address book that was added or changed. */
    savedAddress: AddressRecord
    /** Where a clinic's group buy is sent to. */
    editedAddress: AddressRecord
    /**
     * Has a type of its own, the one that '/pages/address/addressManage' takes as its optional
     * `address`. The two entries above are an `AddressRecord`, which the address pages under
     * '/pagesB' take, so each kind of address has to go back under the name that belongs to it.
     */
    sampleAddress: SampleAddress
    /**
     * Plain strings, the same shape as the `selectList` that '/pagesB/free-face/more_project' is
     * opened with, so a list can go there and come back without conversion. The type allows an
     * empty list, which is a value like any other and differs from no value at all. It promises
     * neither an order nor that entries differ.
     */
    chosenProjects: string[]
    /**
     * One project, where the entry above holds a list. The type belongs to the question form, so a
     * field that is added or renamed there changes what has to be handed back here.
     */
    linkedProject: LinkedProject
    /** The number with which somebody registered. */
    typedNumber: string
    /** What was filled in of a clinic's application. */
    papers: Papers
    /**
     * The type is the literal `true`, so `false` does not compile and there is no way to hand back
     * "not paid". The value holds no details of the prize or the payment: that it is there at all
     * is the whole message, and whoever needs more has to get it elsewhere.
     */
    paidPrize: true
    /**
     * Both fields are required, so an order is named by the pair and an id alone does not compile.
     * The key is `id` here, while pages such as '/pages/order/order_detail' take `order_id`: the
     * object cannot serve as their query as it stands.
     */
    reviewedOrder: { id: Id; table_type: Id }
    /**
     * Holds any part of a product's fields, down to an empty object, so a reader must expect each
     * of them to be undefined. `Partial` reaches the first level only: a field that is an object
     * itself still has to be complete. When such a part is spread over a full record, a missing
     * key leaves the old value alone, but a key that is present with undefined overwrites it.
     */
    productPart: Partial<ProductFields>
    /**
     * `Partial` goes around both types together, so a value may hold only store fields, only
     * opening hours or some of each. With `Partial` around `StoreFields` alone, the required
     * fields of the hours would have to come along every time, even when only something else about
     * the store had changed.
     */
    storePart: Partial<StoreFields & OpeningHours>
  }
}

/** Partners and shops have the same pages. */
interface Wallet {
  /**
   * Required, so a link to a page that takes a `Wallet` has to say whose it is. `walletOf` and
   * `withdrawals` compare with 'life' alone and treat everything else as a partner. A third kind
   * added here would therefore compile and then quietly use the partner's endpoints until those
   * comparisons are extended.
   */
  type: 'partner' | 'life'
  /**
   * Counts for shops only: `walletOf` sends it along with a shop's requests and leaves it out of a
   * partner's. The type does not tie it to 'life', so whoever opens a shop's wallet has to
   * remember it. The `query` that `walletOf` returns already has the right pair for the next page.
   */
  store_id?: Id
}

/** The sum that somebody was about to withdraw when the way led through the payment password. */
interface Withdrawal {
  /**
   * Missing when nobody had typed a sum, so check `typed` before reading `price`. The pages for
   * withdrawing, resetting and choosing the password all accept it, and each has to pass it on, or
   * the sum is gone by the time the way leads back. This interface is not the `Withdrawal` of the
   * partner types, which describes a withdrawal as the server reports it.
   */
  typed?: { price: string }
}

/**
 * What '/pagesB/partner/banding-code' needs besides the wallet, so that the card can be sent once
 * the code has been typed. `cardSender` reads these fields and renames most of them for a shop,
 * while a partner's request keeps the names as they are. Renaming a field here therefore changes
 * what partners send, unless `cardSender` maps it back.
 */
interface BankCard {
  /**
   * Goes to a shop's endpoint as `name`.
   */
  true_name: string
  /**
   * Goes to a shop's endpoint as `id_card`, and only when it is not empty: the key is then left
   * out altogether, so the server is not sent a blank in place of a number that it may already
   * know. A partner's request includes it either way.
   */
  id_number: string
  /**
   * Goes to a shop's endpoint as `card`, the same name that `checkCard` uses for shops.
   */
  bank_card_number: string
  /**
   * Goes to a shop's endpoint as `bank_name`.
   */
  opening_bank: string
  /**
   * For a partner it is used twice: `verifyCode` checks the typed code against it, and it is then
   * sent with the card. It must be the number that received the code. A shop's request leaves it
   * out and sends only the code.
   */
  mobile: string
}
