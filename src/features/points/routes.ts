import type { Route } from '@/runtime'

export const routes: Route[] = [
  { path: '/pagesA/distribution/distribution', component: () => import('./DistributionPage.vue'), window: { navigationBarTitleText: '分销首页' } },
  { path: '/pagesA/income/index', component: () => import('./ledger/LedgerPage.vue'), window: { navigationBarTitleText: 'Dewbit明细', titleNView: { buttons: [{ icon: 'question', label: '说明', color: '#666666' }] }, bounce: 'none' } },
  { path: '/pagesA/friend-list/friend-list', window: { navigationBarTitleText: '好友列表' } },
  { path: '/pagesA/friend-list/contribute-profit', window: { navigationBarTitleText: '贡献收益明细' } },
  { path: '/pagesA/task-center/index', window: { titleNView: false } },
  { path: '/pagesA/task-center/explain-text', window: { navigationBarTitleText: '活动说明' } },
  { path: '/pagesA/task-center/invite-friends', window: { navigationBarTitleText: '邀请好友', titleNView: { buttons: [{ icon: 'question', label: '说明', color: '#666666' }] }, bounce: 'none' } },
  { path: '/pagesA/register-upload/register', window: { navigationBarTitleText: '新人注册拿奖励' } },
  { path: '/pagesA/register-upload/register-active', window: { navigationBarTitleText: '积分兑好礼' } },
  { path: '/pagesA/register-upload/visit-statistics', window: { navigationStyle: 'custom' } },
  { path: '/pagesA/register-upload/upload', window: { navigationBarTitleText: '下载领奖励' } },
  { path: '/pagesA/shopping/index', window: { titleNView: false } },
  { path: '/pagesA/shopping/shop-detail', window: { titleNView: false } },
  { path: '/pagesA/shopping/record-notes', window: { titleNView: false } },
  { path: '/pagesA/shopping/record-detail', window: { titleNView: false } },
  { path: '/pagesA/goods-detail/detail', window: { navigationBarTitleText: '商品详情' } },
  { path: '/pagesA/goods-detail/exchange-detail', window: { navigationBarTitleText: '填写兑换信息' } },
  { path: '/pagesA/replenish/index', window: { navigationBarTitleText: 'Dewbit补登', titleNView: { buttons: [{ icon: 'info', text: '返现说明', color: '#333333' }] } } },
  { path: '/pagesA/replenish/info', window: { navigationBarTitleText: '信息补登' } },
  { path: '/pagesA/replenish/user-attention', window: { navigationBarTitleText: 'Dewbit补登' } },
]
