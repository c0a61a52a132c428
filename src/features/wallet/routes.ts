import type { Route } from '@/runtime'
import { forMembers } from '@/shared/login/for-members'

export const routes = [
  {
    path: '/pagesB/withdraw/withdraw',
    component: forMembers('登录后即可提现', () => import('./WithdrawForm.vue')),
    window: { navigationBarTitleText: '提现' },
  },
  {
    path: '/pagesB/withdraw/withdraw_notes',
    component: forMembers('登录后即可查看提现记录', () => import('./WithdrawalList.vue')),
    window: { navigationBarTitleText: '提现记录' },
  },
  {
    path: '/pagesB/withdraw/withdraw_detail',
    component: forMembers('登录后即可查看提现详情', () => import('./WithdrawalDetail.vue')),
    window: { navigationBarTitleText: '提现详情' },
  },
  { path: '/pagesB/withdraw/withdraw_success', component: () => import('./WithdrawnPage.vue'), window: { navigationBarTitleText: '余额提现' } },
  {
    path: '/pagesB/withdraw/reset_password',
    component: forMembers('登录后即可设置交易密码', () => import('./CheckCard.vue')),
    window: { navigationBarTitleText: '重置交易密码' },
  },
  {
    path: '/pagesB/withdraw/password',
    secret: ['token', 'first'],
    component: forMembers('登录后即可设置交易密码', () => import('./ConfirmPassword.vue')),
    window: { navigationBarTitleText: '重置交易密码' },
  },
  {
    path: '/pagesB/withdraw/new_password',
    secret: ['token'],
    component: forMembers('登录后即可设置交易密码', () => import('./NewPassword.vue')),
    window: { navigationBarTitleText: '重置交易密码' },
  },
  {
    path: '/pagesB/partner/banding-bank',
    component: forMembers('登录后即可绑定银行卡', () => import('./BindCard.vue')),
    window: { navigationBarTitleText: '绑定银行卡' },
  },
  {
    path: '/pagesB/partner/banding-code',
    secret: ['bank_card_number', 'id_number'],
    component: () => import('./CardCodePage.vue'),
    window: { navigationBarTitleText: '绑定验证码' },
  },
  {
    path: '/pagesB/partner/change-bank',
    component: forMembers('登录后即可绑定银行卡', () => import('./BindCard.vue')),
    window: { navigationBarTitleText: '修改银行卡' },
  },
] satisfies Route[]
