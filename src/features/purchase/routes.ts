import type { Route } from '@/shared/route'

export const routes = [
  {
    path: '/pages/goods/goods',
    component: () => import('./goods/GoodsPage.vue'),
    window: { navigationBarTitleText: '商品详情', titleNView: { buttons: [{ icon: 'share', label: '分享' }] } },
  },
  {
    path: '/pages/order/order',
    component: () => import('./order-list/OrderTabs.vue'),
    guestText: '登录后即可查看订单',
    window: { navigationBarTitleText: '我的订单', bounce: 'none' },
  },
  {
    path: '/pages/order/createOrder',
    component: () => import('./order-confirm/ClinicOrder.vue'),
    guestText: '登录后即可确认订单',
    window: { navigationBarTitleText: '确认订单' },
  },
  {
    path: '/pages/order/order_detail',
    component: () => import('./order-detail/OrderDetail.vue'),
    guestText: '登录后即可查看订单',
    window: { navigationBarTitleText: '订单详情' },
  },
  {
    path: '/pages/order/drawback_order',
    component: () => import('./order-list/RefundOrders.vue'),
    guestText: '登录后即可查看订单',
    window: { navigationBarTitleText: '退款订单' },
  },
  {
    path: '/pages/order/draw_reason',
    component: () => import('./refund/RefundPage.vue'),
    guestText: '登录后即可申请退款',
    window: { navigationBarTitleText: '申请退款' },
  },
  {
    path: '/pages/address/address',
    component: () => import('./sample-addresses/SampleAddressesPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '收货地址' },
  },
  {
    path: '/pages/address/addressManage',
    component: () => import('./sample-addresses/SampleAddressPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '' },
  },
  { path: '/pages/money/pay', component: () => import('./pay/PayPage.vue'), personal: true, window: { navigationBarTitleText: '支付订单' } },
  {
    path: '/pages/money/paySuccess',
    component: () => import('./pay/PaySuccessPage.vue'),
    window: { navigationStyle: 'custom', animationType: 'slide-in-bottom' },
  },
  { path: '/pages/goods/share', component: () => import('./share/GoodsSharePage.vue'), uncounted: true, window: { navigationStyle: 'custom' } },
  {
    path: '/pages/goods/evaluate-list',
    component: () => import('./evaluations/EvaluationListPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '用户评价' },
  },
  { path: '/pagesA/evaluate-detail/index', component: () => import('./evaluations/EvaluationPage.vue'), window: { navigationBarTitleText: '评价详情' } },
  {
    path: '/pagesB/appointment/appointment',
    component: () => import('./appointments/Appointments.vue'),
    guestText: '登录后即可查看预约',
    uncounted: true,
    window: { navigationBarTitleText: '我的预约' },
  },
] satisfies Route[]
