import type { Route } from '@/runtime'

export const routes = [
  { path: '/pagesB/withdraw/withdraw', component: () => import('./WithdrawPage.vue'), window: { navigationBarTitleText: '提现' } },
  { path: '/pagesB/withdraw/withdraw_notes', component: () => import('./WithdrawalsPage.vue'), window: { navigationBarTitleText: '提现记录' } },
  { path: '/pagesB/withdraw/withdraw_detail', component: () => import('./WithdrawalPage.vue'), window: { navigationBarTitleText: '提现详情' } },
  { path: '/pagesB/withdraw/withdraw_success', component: () => import('./WithdrawnPage.vue'), window: { navigationBarTitleText: '余额提现' } },
  { path: '/pagesB/withdraw/reset_password', component: () => import('./CheckCardPage.vue'), window: { navigationBarTitleText: '重置交易密码' } },
  {
    path: '/pagesB/withdraw/password',
    secret: ['token', 'first'],
    component: () => import('./ConfirmPasswordPage.vue'),
    window: { navigationBarTitleText: '重置交易密码' },
  },
  {
    path: '/pagesB/withdraw/new_password',
    secret: ['token'],
    component: () => import('./NewPasswordPage.vue'),
    window: { navigationBarTitleText: '重置交易密码' },
  },
  { path: '/pagesB/partner/banding-bank', component: () => import('./BindCardPage.vue'), window: { navigationBarTitleText: '绑定银行卡' } },
  {
    path: '/pagesB/partner/banding-code',
    secret: ['bank_card_number', 'id_number'],
    component: () => import('./CardCodePage.vue'),
    window: { navigationBarTitleText: '绑定验证码' },
  },
  { path: '/pagesB/partner/change-bank', component: () => import('./BindCardPage.vue'), window: { navigationBarTitleText: '修改银行卡' } },
] satisfies Route[]
