import type { Route } from '@/runtime'

export const routes = [
  { path: '/pagesB/partner/commission-list', component: () => import('./earnings/CommissionsPage.vue'), window: { navigationBarTitleText: '查看佣金明细' } },
  { path: '/pagesB/partner/commission-detail', component: () => import('./earnings/CommissionPage.vue'), window: { navigationBarTitleText: '佣金详情' } },
  { path: '/pagesB/partner/index', component: () => import('./home/PartnerPage.vue'), window: { navigationBarTitleText: '城市合伙人' } },
  { path: '/pagesB/partner/invite-partner', component: () => import('./earnings/InvitedPage.vue'), window: { navigationBarTitleText: '邀请合伙人' } },
  { path: '/pagesB/partner/info', component: () => import('./profile/ProfilePage.vue'), window: { navigationBarTitleText: '完善资料' } },
  { path: '/pagesB/partner/edit-info', component: () => import('./profile/ProfilePage.vue'), window: { navigationBarTitleText: '修改资料' } },
  { path: '/pagesB/partner/set-info', component: () => import('./profile/NamesPage.vue'), window: { navigationBarTitleText: '合伙人资料' } },
  {
    path: '/pagesB/partner/join',
    component: () => import('./join/JoinPage.vue'),
    window: { navigationStyle: 'custom', navigationBarBackgroundColor: '#ffffff' },
  },
  { path: '/pagesB/partner/partner-agreement', component: () => import('./join/AgreementPage.vue'), window: { navigationBarTitleText: '城市合伙人协议' } },
  { path: '/pagesB/intent-client/client-list', component: () => import('./clients/ClientListPage.vue'), window: { navigationBarTitleText: '意向客户' } },
  { path: '/pagesB/intent-client/intent-client', component: () => import('./clients/IntentionListPage.vue'), window: { navigationBarTitleText: '意向单管理' } },
  { path: '/pagesB/intent-client/add-client', component: () => import('./clients/AddClientPage.vue'), window: { navigationBarTitleText: '添加客户信息' } },
  { path: '/pagesB/intent-client/edit-client', component: () => import('./clients/EditClientPage.vue'), window: { navigationBarTitleText: '修改客户信息' } },
  { path: '/pagesB/intent-client/follow', component: () => import('./clients/FollowListPage.vue'), window: { navigationBarTitleText: '客户跟进' } },
  { path: '/pagesB/intent-client/add-intent', component: () => import('./clients/IntentionPage.vue'), window: { navigationBarTitleText: '添加客户意向' } },
  { path: '/pagesB/intent-client/expense-list', component: () => import('./clients/SpendingsPage.vue'), window: { navigationBarTitleText: '消费记录' } },
  { path: '/pagesB/intent-client/go-consult', component: () => import('./clients/ConsultationsPage.vue'), window: { navigationBarTitleText: '过往咨询' } },
  { path: '/pagesB/intent-client/return-condition', component: () => import('./clients/ReturnVisitsPage.vue'), window: { navigationBarTitleText: '回访情况' } },
  { path: '/pagesB/intent-client/add-plan', component: () => import('./clients/VisitPlanPage.vue'), window: { navigationBarTitleText: '添加回访计划' } },
  { path: '/pagesB/intent-client/add-follow', component: () => import('./clients/AddFollowPage.vue'), window: { navigationBarTitleText: '客户跟进' } },
  { path: '/pagesB/market/market', component: () => import('./market/MarketPage.vue'), window: { navigationBarTitleText: '营销工具' } },
] satisfies Route[]
