import type { Route } from '@/runtime'
import { forMembersWithCampaign } from '@/shared/login/for-members'

export const routes = [
  {
    path: '/pagesB/partner/commission-list',
    component: forMembersWithCampaign('登录后即可查看佣金', () => import('./earnings/CommissionTabs.vue')),
    window: { navigationBarTitleText: '查看佣金明细' },
  },
  {
    path: '/pagesB/partner/commission-detail',
    component: forMembersWithCampaign('登录后即可查看佣金', () => import('./earnings/CommissionDetail.vue')),
    window: { navigationBarTitleText: '佣金详情' },
  },
  {
    path: '/pagesB/partner/index',
    component: forMembersWithCampaign('登录后即可查看合伙人主页', () => import('./home/PartnerHome.vue')),
    window: { navigationBarTitleText: '城市合伙人' },
  },
  {
    path: '/pagesB/partner/invite-partner',
    component: forMembersWithCampaign('登录后即可查看邀请的合伙人', () => import('./earnings/InvitedPartners.vue')),
    window: { navigationBarTitleText: '邀请合伙人' },
  },
  {
    path: '/pagesB/partner/info',
    component: forMembersWithCampaign('登录后即可完善合伙人资料', () => import('./profile/Profile.vue')),
    window: { navigationBarTitleText: '完善资料' },
  },
  {
    path: '/pagesB/partner/edit-info',
    component: forMembersWithCampaign('登录后即可完善合伙人资料', () => import('./profile/Profile.vue')),
    window: { navigationBarTitleText: '修改资料' },
  },
  {
    path: '/pagesB/partner/set-info',
    component: forMembersWithCampaign('登录后即可修改合伙人资料', () => import('./profile/Names.vue')),
    window: { navigationBarTitleText: '合伙人资料' },
  },
  {
    path: '/pagesB/partner/join',
    component: () => import('./join/JoinPage.vue'),
    window: { navigationStyle: 'custom', navigationBarBackgroundColor: '#ffffff' },
  },
  { path: '/pagesB/partner/partner-agreement', component: () => import('./join/AgreementPage.vue'), window: { navigationBarTitleText: '城市合伙人协议' } },
  {
    path: '/pagesB/intent-client/client-list',
    component: forMembersWithCampaign('登录后即可查看客户', () => import('./clients/ClientList.vue')),
    window: { navigationBarTitleText: '意向客户' },
  },
  {
    path: '/pagesB/intent-client/intent-client',
    component: forMembersWithCampaign('登录后即可查看意向单', () => import('./clients/IntentionList.vue')),
    window: { navigationBarTitleText: '意向单管理' },
  },
  {
    path: '/pagesB/intent-client/add-client',
    component: forMembersWithCampaign('登录后即可录入客户', () => import('./clients/AddClientForm.vue')),
    window: { navigationBarTitleText: '添加客户信息' },
  },
  {
    path: '/pagesB/intent-client/edit-client',
    component: forMembersWithCampaign('登录后即可查看客户', () => import('./clients/EditClient.vue')),
    window: { navigationBarTitleText: '修改客户信息' },
  },
  {
    path: '/pagesB/intent-client/follow',
    component: forMembersWithCampaign('登录后即可查看跟进记录', () => import('./clients/FollowList.vue')),
    window: { navigationBarTitleText: '客户跟进' },
  },
  {
    path: '/pagesB/intent-client/add-intent',
    component: forMembersWithCampaign('登录后即可添加意向', () => import('./clients/IntentionForm.vue')),
    window: { navigationBarTitleText: '添加客户意向' },
  },
  {
    path: '/pagesB/intent-client/expense-list',
    component: forMembersWithCampaign('登录后即可查看消费记录', () => import('./clients/SpendingList.vue')),
    window: { navigationBarTitleText: '消费记录' },
  },
  {
    path: '/pagesB/intent-client/go-consult',
    component: forMembersWithCampaign('登录后即可查看过往咨询', () => import('./clients/ConsultationList.vue')),
    window: { navigationBarTitleText: '过往咨询' },
  },
  {
    path: '/pagesB/intent-client/return-condition',
    component: forMembersWithCampaign('登录后即可查看回访情况', () => import('./clients/ReturnVisits.vue')),
    window: { navigationBarTitleText: '回访情况' },
  },
  {
    path: '/pagesB/intent-client/add-plan',
    component: forMembersWithCampaign('登录后即可添加回访计划', () => import('./clients/VisitPlan.vue')),
    window: { navigationBarTitleText: '添加回访计划' },
  },
  {
    path: '/pagesB/intent-client/add-follow',
    component: forMembersWithCampaign('登录后即可添加跟进记录', () => import('./clients/AddFollow.vue')),
    window: { navigationBarTitleText: '客户跟进' },
  },
  {
    path: '/pagesB/market/market',
    component: forMembersWithCampaign('登录后即可查看营销工具', () => import('./market/MarketLibrary.vue')),
    window: { navigationBarTitleText: '营销工具' },
  },
] satisfies Route[]
