import type { Route } from '@/runtime'

export const routes: Route[] = [
  { path: '/pagesB/withdraw/withdraw', component: () => import('./WithdrawPage.vue'), window: { navigationBarTitleText: '提现' } },
  { path: '/pagesB/withdraw/withdraw_notes', component: () => import('./WithdrawalsPage.vue'), window: { navigationBarTitleText: '提现记录' } },
  { path: '/pagesB/withdraw/withdraw_detail', component: () => import('./WithdrawalPage.vue'), window: { navigationBarTitleText: '提现详情' } },
  { path: '/pagesB/withdraw/withdraw_success', component: () => import('./WithdrawnPage.vue'), window: { navigationBarTitleText: '余额提现' } },
  { path: '/pagesB/withdraw/reset_password', component: () => import('./CheckCardPage.vue'), window: { navigationBarTitleText: '重置交易密码' } },
  { path: '/pagesB/withdraw/password', component: () => import('./ConfirmPasswordPage.vue'), window: { navigationBarTitleText: '重置交易密码' } },
  { path: '/pagesB/withdraw/new_password', component: () => import('./NewPasswordPage.vue'), window: { navigationBarTitleText: '重置交易密码' } },
  { path: '/pagesB/partner/banding-bank', component: () => import('./BindCardPage.vue'), window: { navigationBarTitleText: '绑定银行卡' } },
  { path: '/pagesB/partner/banding-code', component: () => import('./CardCodePage.vue'), window: { navigationBarTitleText: '绑定验证码' } },
  { path: '/pagesB/partner/change-bank', component: () => import('./BindCardPage.vue'), window: { navigationBarTitleText: '修改银行卡' } },
]
