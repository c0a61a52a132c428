import type { Route } from '@/shared/route'

export const routes = [
  { path: '/pagesC/life/index', component: () => import('./browse/ShopHomePage.vue'), window: { navigationStyle: 'custom' } },
  { path: '/pagesC/life/index-secondary', component: () => import('./browse/ShopCategoryPage.vue'), window: { navigationStyle: 'custom' } },
  {
    path: '/pagesC/life/shops-index',
    component: () => import('./shop/ShopPage.vue'),
    window: { navigationBarTitleText: '商家详情', titleNView: { type: 'transparent' } },
  },
  { path: '/pagesC/life/shops-infos', component: () => import('./shop/ShopInfoPage.vue'), window: { navigationBarTitleText: '商家信息' } },
  {
    path: '/pagesC/life/goods-detail',
    component: () => import('./service/ServicePage.vue'),
    window: { navigationBarTitleText: '详情展示', titleNView: { type: 'transparent', buttons: [{ icon: 'share', label: '分享', color: '#303133' }] } },
  },
  { path: '/pagesC/life/craftsman', component: () => import('./technicians/TechnicianPage.vue'), window: { navigationBarTitleText: '手艺人主页' } },
  { path: '/pagesC/life/craftsman-list', component: () => import('./technicians/TechnicianListPage.vue'), window: { navigationBarTitleText: '技师列表' } },
  { path: '/pagesC/life/share', component: () => import('./service/ServiceSharePage.vue'), window: { navigationStyle: 'custom' } },
  { path: '/pagesC/life/goods-more', component: () => import('./shop/ServiceListPage.vue'), window: { navigationBarTitleText: '商家服务项目' } },
  { path: '/pagesC/life-beauty/index', component: () => import('./landing/LandingPage.vue'), uncounted: true, window: { navigationStyle: 'custom' } },
  {
    path: '/pagesC/order/createOrder',
    component: () => import('./order/ServiceOrder.vue'),
    guestText: '登录后即可确认订单',
    window: { navigationBarTitleText: '确认订单' },
  },
  { path: '/pagesC/order/pay', component: () => import('./order/ServicePayPage.vue'), personal: true, window: { navigationBarTitleText: '支付订单' } },
  {
    path: '/pagesC/order/paySuccess',
    component: () => import('./order/PaySuccessPage.vue'),
    window: { navigationStyle: 'custom', animationType: 'slide-in-bottom' },
  },
  {
    path: '/pagesC/order/draw_reason',
    component: () => import('./order/ServiceRefund.vue'),
    guestText: '登录后即可申请退款',
    window: { navigationBarTitleText: '退款原因' },
  },
  {
    path: '/pagesC/order/order-comment',
    component: () => import('./review/ReviewForm.vue'),
    guestText: '登录后即可评价订单',
    window: { navigationBarTitleText: '发表评价' },
  },
  { path: '/pagesC/order/comment-success', component: () => import('./review/ReviewDonePage.vue'), window: { navigationStyle: 'custom' } },
] satisfies Route[]
