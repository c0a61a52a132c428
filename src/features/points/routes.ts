import type { Route } from '@/shared/route'

const rules = { icon: 'question', label: '说明', color: '#666666' }
/** Whoever comes by an invitation has nothing to go back to. */
const fromOutside = { autoBackButton: false } as const

export const routes = [
  {
    path: '/pagesA/distribution/distribution',
    component: () => import('./DistributionPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '分销首页' },
  },
  {
    path: '/pagesA/income/index',
    component: () => import('./ledger/LedgerPage.vue'),
    window: { navigationBarTitleText: 'Dewbit明细', titleNView: { buttons: [rules] }, bounce: 'none' },
  },
  {
    path: '/pagesA/friend-list/friend-list',
    component: () => import('./friends/FriendList.vue'),
    guestText: '登录后查看好友',
    campaign: true,
    window: { navigationBarTitleText: '好友列表' },
  },
  {
    path: '/pagesA/friend-list/contribute-profit',
    component: () => import('./friends/FriendProfit.vue'),
    guestText: '登录后查看好友',
    campaign: true,
    window: { navigationBarTitleText: '贡献收益明细' },
  },
  { path: '/pagesA/task-center/index', component: () => import('./tasks/TaskCentrePage.vue'), window: { titleNView: false, enablePullDownRefresh: true } },
  { path: '/pagesA/task-center/explain-text', component: () => import('./tasks/ExplainPage.vue'), window: { navigationBarTitleText: '活动说明' } },
  {
    path: '/pagesA/task-center/invite-friends',
    component: () => import('./friends/InvitePage.vue'),
    window: { navigationBarTitleText: '邀请好友', titleNView: { buttons: [rules] }, bounce: 'none' },
  },
  {
    path: '/pagesA/register-upload/register',
    component: () => import('./sign-up/RegisterPage.vue'),
    window: { navigationBarTitleText: '新人注册拿奖励', titleNView: fromOutside },
  },
  {
    path: '/pagesA/register-upload/register-active',
    component: () => import('./sign-up/CampaignPage.vue'),
    window: { navigationBarTitleText: '积分兑好礼', titleNView: fromOutside },
  },
  { path: '/pagesA/register-upload/visit-statistics', component: () => import('./sign-up/VisitPage.vue'), window: { navigationStyle: 'custom' } },
  {
    path: '/pagesA/register-upload/upload',
    component: () => import('./sign-up/RegisteredPage.vue'),
    window: { navigationBarTitleText: '下载领奖励', titleNView: fromOutside },
  },
  { path: '/pagesA/shopping/index', component: () => import('./mall/MallPage.vue'), window: { navigationBarTitleText: 'Dewbit商城' } },
  { path: '/pagesA/shopping/shop-detail', component: () => import('./mall/SeriesPage.vue'), window: { navigationBarTitleText: '' } },
  {
    path: '/pagesA/shopping/record-notes',
    component: () => import('./exchange/ExchangeRecords.vue'),
    guestText: '登录后查看兑换记录',
    campaign: true,
    window: { navigationBarTitleText: '兑换记录' },
  },
  {
    path: '/pagesA/shopping/record-detail',
    component: () => import('./exchange/ExchangeRecord.vue'),
    guestText: '登录后查看兑换记录',
    campaign: true,
    window: { navigationBarTitleText: '兑换详情' },
  },
  { path: '/pagesA/goods-detail/detail', component: () => import('./goods/DewbitGoodsPage.vue'), window: { navigationBarTitleText: '商品详情' } },
  {
    path: '/pagesA/goods-detail/exchange-detail',
    component: () => import('./exchange/ExchangeForm.vue'),
    guestText: '登录后兑换商品',
    campaign: true,
    uncounted: true,
    window: { navigationBarTitleText: '填写兑换信息' },
  },
  {
    path: '/pagesA/replenish/index',
    component: () => import('./back-fill/ClaimsPage.vue'),
    window: { navigationBarTitleText: 'Dewbit补登', titleNView: { buttons: [{ icon: 'info', text: '返现说明', color: '#333333' }] } },
  },
  {
    path: '/pagesA/replenish/info',
    component: () => import('./back-fill/ClaimForm.vue'),
    guestText: '登录后补登消费，返Dewbit',
    campaign: true,
    window: { navigationBarTitleText: '信息补登' },
  },
  { path: '/pagesA/replenish/user-attention', component: () => import('./back-fill/AttentionPage.vue'), window: { navigationBarTitleText: 'Dewbit补登' } },
] satisfies Route[]
