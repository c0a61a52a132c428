import type { Route } from '@/runtime'
import { forMembers, forMembersWithCampaign } from '@/shared/login/for-members'

export const routes = [
  {
    path: '/pagesC/settle-in/index',
    component: () => import('./claim/IntroductionPage.vue'),
    window: { navigationBarTitleText: '商家入驻', titleNView: { buttons: [{ icon: 'share', label: '分享', color: '#303133' }] } },
  },
  { path: '/pagesC/settle-in/agreement', component: () => import('./claim/AgreementPage.vue'), window: { navigationBarTitleText: ' ' } },
  { path: '/pagesC/settle-in/verify', component: forMembers('登录后即可查看认领进度', () => import('./claim/ClaimStatus.vue')), window: { titleNView: false } },
  {
    path: '/pagesC/settle-in/adopt',
    component: forMembersWithCampaign('登录后即可认领门店', () => import('./claim/ClaimWizard.vue')),
    window: { navigationBarTitleText: '认领门店' },
  },
  {
    path: '/pagesC/shop/index',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./console/ShopConsole.vue')),
    window: { navigationStyle: 'custom' },
  },
  {
    path: '/pagesC/shop/make_code',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./redeem/RedeemCode.vue')),
    window: { navigationStyle: 'custom' },
  },
  {
    path: '/pagesC/shop/verify_record',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./redeem/RedeemedOrders.vue')),
    window: { navigationBarTitleText: '验证记录' },
  },
  {
    path: '/pagesC/product-admin/index',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./products/ProductList.vue')),
    window: { navigationBarTitleText: '' },
  },
  { path: '/pagesC/product-admin/search-product', component: () => import('./products/SearchPage.vue'), window: { navigationBarTitleText: '搜索商品' } },
  { path: '/pagesC/product-admin/add-product', component: () => import('./products/ProductFormPage.vue'), window: { navigationBarTitleText: '新建商品' } },
  {
    path: '/pagesC/product-admin/category-list',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./products/CategoryChoice.vue')),
    window: { navigationBarTitleText: '选择商品分类' },
  },
  {
    path: '/pagesC/product-admin/describe-content',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./products/DescriptionEditor.vue')),
    window: { navigationBarTitleText: '图文详情', titleNView: { buttons: [{ text: '保存', color: '#212121' }] }, bounce: 'none' },
  },
  {
    path: '/pagesC/product-admin/product-audit',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./products/ProductAudits.vue')),
    window: { navigationBarTitleText: '' },
  },
  {
    path: '/pagesC/life-order/index',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./orders/ShopOrders.vue')),
    window: { navigationBarTitleText: '订单管理' },
  },
  {
    path: '/pagesC/store-information/index',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./store/StoreInfo.vue')),
    window: { navigationBarTitleText: '店铺信息', titleNView: { buttons: [{ text: '修改记录' }] } },
  },
  {
    path: '/pagesC/store-information/form',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./store/StoreForm.vue')),
    window: { navigationBarTitleText: '店铺信息' },
  },
  {
    path: '/pagesC/store-information/store-category',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./store/CategoryChoice.vue')),
    window: { navigationBarTitleText: '店铺品类' },
  },
  {
    path: '/pagesC/store-information/specail-serve',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./store/ServiceChoice.vue')),
    window: { navigationBarTitleText: '特色服务' },
  },
  {
    path: '/pagesC/store-information/modify-record',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./store/ChangeList.vue')),
    window: { navigationBarTitleText: '修改记录' },
  },
  {
    path: '/pagesC/store-information/business-time',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./store/HoursForm.vue')),
    window: { navigationBarTitleText: '营业时间' },
  },
  { path: '/pagesC/store-information/store-address', component: () => import('./store/AddressPage.vue'), window: { navigationBarTitleText: '店铺地址' } },
  {
    path: '/pagesC/finace-admin/index',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./finance/ShopFinance.vue')),
    window: { navigationBarTitleText: '财务管理' },
  },
  {
    path: '/pagesC/finace-admin/order-detail',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./finance/IncomeDetail.vue')),
    window: { navigationBarTitleText: '订单详情' },
  },
  { path: '/pagesC/finace-admin/band-brank', component: () => import('./finance/BankCardPage.vue'), window: { navigationBarTitleText: '绑定银行卡' } },
  { path: '/pagesC/store-aptitude/index', component: () => import('./aptitude/QualificationPage.vue'), window: { navigationBarTitleText: '店铺资质' } },
  { path: '/pagesC/store-aptitude/change-detail', component: () => import('./aptitude/ChangeSamplesPage.vue'), window: { navigationBarTitleText: '变更记录' } },
  { path: '/pagesC/technician-admin/index', component: () => import('./technicians/TechniciansPage.vue'), window: { navigationBarTitleText: '技师管理' } },
  {
    path: '/pagesC/technician-admin/add-technician',
    component: () => import('./technicians/TechnicianFormPage.vue'),
    window: { navigationBarTitleText: '新增技师信息' },
  },
  {
    path: '/pagesC/technician-admin/technician-audit',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./technicians/TechnicianAudits.vue')),
    window: { navigationBarTitleText: '技师审核' },
  },
  {
    path: '/pagesC/technician-admin/technician-category',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./technicians/ShopTitles.vue')),
    window: { navigationBarTitleText: '技师分类' },
  },
  { path: '/pagesC/technician-admin/collected-works', component: () => import('./technicians/WorksPage.vue'), window: { navigationBarTitleText: '作品集' } },
  {
    path: '/pagesC/technician-admin/add-works',
    component: forMembersWithCampaign('登录后即可管理店铺', () => import('./technicians/WorkForm.vue')),
    window: { navigationBarTitleText: '添加作品集' },
  },
] satisfies Route[]
