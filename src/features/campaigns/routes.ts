import type { Route } from '@/runtime'
import { forMembers } from '@/shared/login/for-members'

export const routes = [
  { path: '/pages/index/raffle', component: () => import('./raffle/RafflePage.vue'), uncounted: true, window: { navigationBarTitleText: '参与活动赢大奖' } },
  { path: '/pagesA/gift-pack/gift-pack', component: () => import('./gift-pack/GiftPackPage.vue'), window: { navigationBarTitleText: '新人礼包' } },
  { path: '/pagesA/goods-seckill/group-list', component: () => import('./platform-groups/GroupListPage.vue'), window: { navigationBarTitleText: '特惠拼团' } },
  { path: '/pagesA/goods-seckill/seckill-list', component: () => import('./flash-sale/FlashSalePage.vue'), window: { navigationBarTitleText: '限时秒杀' } },
  {
    path: '/pagesA/goods-seckill/goods',
    component: () => import('./platform-groups/GroupBuyPage.vue'),
    window: { navigationBarTitleText: '详情展示', titleNView: { type: 'transparent' } },
  },
  {
    path: '/pagesA/goods-seckill/createOrder',
    component: () => import('./platform-groups/GroupOrderPage.vue'),
    window: { navigationBarTitleText: '发起拼团' },
  },
  { path: '/pagesA/goods-seckill/pay', component: () => import('./buying/CampaignPayPage.vue'), window: { navigationBarTitleText: '发起拼团' } },
  {
    path: '/pagesA/goods-seckill/group-pay-detail',
    component: () => import('./platform-groups/GroupOpenedPage.vue'),
    window: { navigationBarTitleText: '开团成功' },
  },
  {
    path: '/pagesA/goods-seckill/join-group',
    component: () => import('./platform-groups/JoinGroupPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '拼团邀请' },
  },
  {
    path: '/pagesA/goods-seckill/pay-success-fail',
    component: () => import('./platform-groups/GroupResultPage.vue'),
    window: { navigationBarTitleText: '拼团邀请' },
  },
  {
    path: '/pagesA/goods-seckill/share',
    component: () => import('./share/CampaignSharePage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '邀请好友' },
  },
  {
    path: '/pagesA/goods-seckill/my-group',
    component: forMembers('登录后即可查看拼团', () => import('./platform-groups/MyGroups.vue')),
    window: { navigationBarTitleText: '我的拼团' },
  },
  {
    path: '/pagesA/goods-seckill/my-seckill',
    component: forMembers('登录后即可查看秒杀', () => import('./flash-sale/MyFlashSales.vue')),
    window: { navigationBarTitleText: '我的秒杀' },
  },
  {
    path: '/pagesA/goods-seckill/seckill-goods',
    component: () => import('./flash-sale/FlashSaleGoodsPage.vue'),
    window: { navigationBarTitleText: '详情展示', titleNView: { type: 'transparent' } },
  },
  {
    path: '/pagesA/goods-seckill/seckill-createOrder',
    component: () => import('./flash-sale/FlashOrderPage.vue'),
    window: { navigationBarTitleText: '确认秒杀' },
  },
  { path: '/pagesA/goods-seckill/paySuccess', component: () => import('./flash-sale/PaySuccessPage.vue'), window: { navigationBarTitleText: '购买成功' } },
  {
    path: '/pagesB/exercise/index',
    component: () => import('./activity-sale/ActivitySalePage.vue'),
    window: { navigationBarTitleText: '', titleNView: { buttons: [{ icon: 'share', label: '分享', color: '#9E9E9E' }] }, bounce: 'none' },
  },
  { path: '/pagesB/exercise/active-rule', component: () => import('./activity-sale/ActivityRulesPage.vue'), window: { navigationBarTitleText: '活动规则' } },
  { path: '/pagesB/exercise/rush-purchase', component: () => import('./activity-sale/RushPurchasePage.vue'), window: { navigationStyle: 'custom' } },
  { path: '/pagesB/exercise/actives', component: () => import('./activity-sale/ActivesPage.vue'), window: { navigationStyle: 'custom' } },
  {
    path: '/pagesB/set/confirm-order',
    component: forMembers('登录后即可领取奖品', () => import('./prize-orders/ConfirmPrize.vue')),
    uncounted: true,
    window: { navigationBarTitleText: '确认订单' },
  },
  {
    path: '/pagesB/bargain/bargain',
    component: forMembers('登录后即可查看奖品', () => import('./prize-orders/PrizeList.vue')),
    uncounted: true,
    window: { navigationBarTitleText: '砍价订单' },
  },
  {
    path: '/pagesB/bargain/bargain-detail',
    component: forMembers('登录后即可查看奖品', () => import('./prize-orders/PrizeDetail.vue')),
    uncounted: true,
    window: { navigationBarTitleText: '订单详情' },
  },
  { path: '/pagesB/bargain/bargain-pay', component: () => import('./prize-orders/PrizePayPage.vue'), window: { navigationBarTitleText: '支付订单' } },
  {
    path: '/pagesB/raffle/bargain',
    component: forMembers('登录后即可查看奖品', () => import('./prize-orders/PrizeList.vue')),
    uncounted: true,
    window: { navigationBarTitleText: '抽奖订单' },
  },
  {
    path: '/pagesB/raffle/bargain-detail',
    component: forMembers('登录后即可查看奖品', () => import('./prize-orders/PrizeDetail.vue')),
    uncounted: true,
    window: { navigationBarTitleText: '订单详情' },
  },
  { path: '/pagesB/raffle/bargain-pay', component: () => import('./prize-orders/PrizePayPage.vue'), window: { navigationBarTitleText: '支付订单' } },
  { path: '/pagesC/my-coupon/index', component: () => import('./coupons/MyCouponsPage.vue'), window: { navigationBarTitleText: '优惠券' } },
  { path: '/pagesC/my-coupon/coupon-record', component: () => import('./coupons/CouponRecordPage.vue'), window: { navigationBarTitleText: '使用记录' } },
  {
    path: '/pagesC/my-coupon/coupon-hospistalgoods-list',
    component: () => import('./coupons/UsableGoodsPage.vue'),
    window: { navigationBarTitleText: '优惠商品列表', titleNView: { searchInput: { placeholder: '请输入商品名称' } } },
  },
  { path: '/pagesC/my-coupon/coupon-lifegoods-list', component: () => import('./coupons/UsableShopsPage.vue'), window: { navigationStyle: 'custom' } },
] satisfies Route[]
