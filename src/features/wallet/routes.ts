import type { Route } from '@/shared/route'

export const routes = [
  {
    path: '/pagesB/withdraw/withdraw',
    component: () => import('./WithdrawForm.vue'),
    guestText: '登录后即可提现',
    window: { navigationBarTitleText: '提现' },
  },
  {
    path: '/pagesB/withdraw/withdraw_notes',
    component: () => import('./WithdrawalList.vue'),
    guestText: '登录后即可查看提现记录',
    window: { navigationBarTitleText: '提现记录' },
  },
  {
    path: '/pagesB/withdraw/withdraw_detail',
    component: () => import('./WithdrawalDetail.vue'),
    guestText: '登录后即可查看提现详情',
    window: { navigationBarTitleText: '提现详情' },
  },
  {
    path: '/pagesB/withdraw/withdraw_success',
    component: () => import('./WithdrawnPage.vue'),
    guestText: '登录后即可查看提现',
    window: { navigationBarTitleText: '余额提现' },
  },
  {
    path: '/pagesB/withdraw/reset_password',
    component: () => import('./CheckCard.vue'),
    guestText: '登录后即可设置交易密码',
    window: { navigationBarTitleText: '重置交易密码' },
  },
  {
    path: '/pagesB/withdraw/password',
    secret: ['token', 'first'],
    component: () => import('./ConfirmPassword.vue'),
    guestText: '登录后即可设置交易密码',
    window: { navigationBarTitleText: '重置交易密码' },
  },
  {
    path: '/pagesB/withdraw/new_password',
    secret: ['token'],
    component: () => import('./NewPassword.vue'),
    guestText: '登录后即可设置交易密码',
    window: { navigationBarTitleText: '重置交易密码' },
  },
  {
    path: '/pagesB/partner/banding-bank',
    component: () => import('./BindCard.vue'),
    guestText: '登录后即可绑定银行卡',
    campaign: true,
    window: { navigationBarTitleText: '绑定银行卡' },
  },
  {
    path: '/pagesB/partner/banding-code',
    secret: ['bank_card_number', 'id_number', 'mobile'],
    component: () => import('./CardCode.vue'),
    guestText: '登录后即可绑定银行卡',
    campaign: true,
    window: { navigationBarTitleText: '绑定验证码' },
  },
  {
    path: '/pagesB/partner/change-bank',
    component: () => import('./BindCard.vue'),
    guestText: '登录后即可绑定银行卡',
    campaign: true,
    window: { navigationBarTitleText: '修改银行卡' },
  },
] satisfies Route[]
