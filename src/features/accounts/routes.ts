import type { Route } from '@/runtime'
import { forMembers, forMembersWithCampaign } from '@/shared/login/for-members'
import { accountName } from '@/shared/settings'

export const routes = [
  { path: '/pages/public/login', component: () => import('./sign-in/LoginPage.vue'), uncounted: true, window: { navigationStyle: 'custom' } },
  {
    path: '/pages/public/find_password',
    component: () => import('./password/FindPasswordPage.vue'),
    window: { navigationStyle: 'custom', animationType: 'slide-in-bottom' },
  },
  {
    path: '/pages/public/save_password',
    component: () => import('./password/SavePasswordPage.vue'),
    window: { navigationStyle: 'custom', animationType: 'slide-in-bottom' },
  },
  {
    path: '/pages/public/register',
    component: () => import('./registration/RegisterPage.vue'),
    window: { navigationStyle: 'custom', animationType: 'slide-in-bottom' },
  },
  {
    path: '/pages/user/goods-favorite',
    component: () => import('./favorites/GoodsFavoritePage.vue'),
    window: { navigationBarTitleText: '收藏', titleNView: { buttons: [{ text: '编辑' }] }, bounce: 'none' },
  },
  {
    path: '/pages/user/user',
    component: () => import('./user/UserPage.vue'),
    window: {
      navigationBarTitleText: '我的',
      titleNView: { type: 'transparent', buttons: [{ icon: 'settings', label: '设置' }] },
      navigationBarBackgroundColor: '#F0368B',
      navigationBarTextStyle: 'white',
      bounce: 'none',
    },
  },
  {
    path: '/pages/public/user_agree',
    component: () => import('./agreements/UserAgreementPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: 'Lumivey用户协议' },
  },
  { path: '/pages/static-page/page', component: () => import('./agreements/StaticPage.vue'), window: { navigationBarTitleText: accountName } },
  {
    path: '/pagesA/public/hide_agree',
    component: () => import('./agreements/PrivacyPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '隐私协议' },
  },
  {
    path: '/pagesB/usercenter/index',
    component: () => import('./profile-sample/UserCenterPage.vue'),
    uncounted: true,
    window: {
      navigationBarTitleText: '',
      navigationBarBackgroundColor: '#F5F5F5',
      titleNView: { buttons: [{ icon: 'more', label: '更多', color: '#333333' }], autoBackButton: false },
      bounce: 'none',
    },
  },
  { path: '/pagesB/focus-list/focus-list', component: () => import('./follows/FollowsPage.vue'), window: { navigationBarTitleText: '我的关注' } },
  { path: '/pagesB/focus-list/fans-list', component: () => import('./follows/FansPage.vue'), window: { navigationBarTitleText: '我的粉丝' } },
  { path: '/pagesB/footmark/footmark', component: () => import('./footprints/FootmarkPage.vue'), window: { navigationBarTitleText: '足迹' } },
  { path: '/pagesB/like/like', component: () => import('./likes/LikePage.vue'), window: { navigationBarTitleText: '喜欢' } },
  { path: '/pagesB/login/login', component: () => import('./binding/NoNumberPage.vue'), uncounted: true, window: { navigationStyle: 'custom' } },
  { path: '/pagesB/login/bind-phone', component: () => import('./binding/BindPhonePage.vue'), window: { navigationBarTitleText: '绑定手机号码' } },
  { path: '/pagesB/login/banding-phone', component: () => import('./binding/OneTapBindPage.vue'), window: { navigationStyle: 'custom' } },
  { path: '/pagesB/login/banding-phone-no', component: () => import('./binding/BindPhonePage.vue'), window: { navigationBarTitleText: '绑定' } },
  {
    path: '/pagesB/set/evaluate',
    component: () => import('./profile-sample/EvaluatePage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '意向变美评估' },
  },
  { path: '/pagesB/set/bingding-phone', component: () => import('./binding/FirstPhonePage.vue'), window: { navigationBarTitleText: '绑定手机号码' } },
  {
    path: '/pagesB/set/about-company',
    component: () => import('./agreements/ContactPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '联系我们' },
  },
  { path: '/pagesB/set/revise-phone', component: () => import('./binding/ChangePhonePage.vue'), window: { navigationBarTitleText: '修改手机号码' } },
  { path: '/pagesB/set/set-password', component: () => import('./password/SetPasswordPage.vue'), window: { navigationBarTitleText: '设置登录密码' } },
  {
    path: '/pagesB/set/revise-password',
    component: forMembersWithCampaign('登录后即可修改密码', () => import('./password/ChangePasswordForm.vue')),
    window: { navigationBarTitleText: '修改密码' },
  },
  { path: '/pagesB/set/set', component: () => import('./settings/SettingsPage.vue'), window: { navigationBarTitleText: '设置' } },
  {
    path: '/pagesB/set/account-safe',
    component: () => import('./safety/AccountSafetyPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '账号与安全' },
  },
  {
    path: '/pagesB/set/person-mesg',
    component: forMembersWithCampaign('登录后即可修改个人资料', () => import('./profile/ProfileForm.vue')),
    window: { navigationBarTitleText: '修改个人资料', navigationBarBackgroundColor: '#F5F5F5' },
  },
  {
    path: '/pagesB/set/public',
    component: () => import('./settings/GeneralPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '通用', navigationBarBackgroundColor: '#F5F5F5' },
  },
  {
    path: '/pagesB/set/address',
    component: forMembers('登录后即可查看收货地址', () => import('./addresses/AddressBook.vue')),
    uncounted: true,
    window: { navigationBarTitleText: '收货地址' },
  },
  {
    path: '/pagesB/set/add-address',
    component: () => import('./addresses/AddressFormPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '添加收货地址' },
  },
  { path: '/pagesB/set/logout', component: () => import('./settings/CancelAccountPage.vue'), uncounted: true, window: { navigationBarTitleText: '注销账户' } },
  {
    path: '/pagesB/set/logout-info',
    component: () => import('./settings/CancelNoticePage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '注销须知' },
  },
  {
    path: '/pagesB/set/third-party',
    component: forMembers('登录后即可管理授权', () => import('./safety/SocialBindings.vue')),
    uncounted: true,
    window: { navigationBarTitleText: '第三方授权' },
  },
] satisfies Route[]
