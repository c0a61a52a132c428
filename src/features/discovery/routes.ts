/*
 * Maps each discovery page's path to a component loaded on demand and to the window settings it
 * opens with. The paths are plain strings that other code repeats: `useSearch` and `useTopic` pass
 * theirs to `usePage`, and `hotLists` names further pages in the same way. A renamed path must
 * therefore be changed there too.
 */
import type { Route } from '@/shared/route'
import { accountName } from '@/shared/settings'

/**
 * `satisfies` checks every entry against `Route` but leaves the array its own inferred type, which
 * an annotation would widen to `Route[]`. Home, category, goods list and search are the entries
 * without `uncounted`; the others set it to true.
 */
export const routes = [
  {
    path: '/pages/index/index',
    // The arrow keeps the import from starting until somebody calls `component`. A bare `import()`
    // here would begin to load the page as soon as this table is evaluated.
    component: () => import('./home/HomePage.vue'),
    window: {
      navigationBarBackgroundColor: '#F4236F',
      titleNView: {
        buttons: [
          { icon: 'pin', text: '定位中', color: '#fff', float: 'left' },
          { icon: 'publish', label: '发布', color: '#fff' },
        ],
        searchInput: { placeholder: '搜出你想要的美', backgroundColor: '#fff', disabled: true },
      },
      scrollIndicator: 'none',
    },
  },
  { path: '/pages/index/guide', component: () => import('./guide/GuidePage.vue'), uncounted: true, window: { navigationStyle: 'custom' } },
  {
    path: '/pages/category/category',
    component: () => import('./category/CategoryPage.vue'),
    window: {
      titleNView: {
        buttons: [{ icon: 'pin', text: '定位中', color: '#333333', float: 'left' }],
        searchInput: { placeholder: '输入关键字搜索', align: 'center', disabled: true },
      },
      bounce: 'none',
    },
  },
  { path: '/pages/category/Korea', component: () => import('./category/KoreaPage.vue'), uncounted: true, window: { navigationBarTitleText: '韩国馆' } },
  { path: '/pages/goods/list', component: () => import('./goods-list/GoodsListPage.vue'), window: { navigationBarTitleText: '', enablePullDownRefresh: true } },
  { path: '/pages/goods/project-list', component: () => import('./project-list/ProjectListPage.vue'), uncounted: true, window: { navigationBarTitleText: '' } },
  {
    path: '/pages/area/index',
    component: () => import('./city/CityPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '城市列表', bounce: 'none' },
  },
  {
    path: '/pages/web-page/web-page',
    // `accountName` is read once, while this table is built, so the title keeps the value it had
    // then.
    component: () => import('./nearby/WebPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: accountName, titleNView: { buttons: [{ text: '浏览器打开' }] } },
  },
  { path: '/pagesA/index/map', component: () => import('./nearby/NearbyMapPage.vue'), uncounted: true, window: { navigationBarTitleText: '附近机构' } },
  {
    path: '/pagesA/index/hospital-list',
    // Bears the same title as the map page above, so only the path tells the two apart.
    component: () => import('./nearby/NearbyListPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '附近机构' },
  },
  { path: '/pagesB/topic_info/index', component: () => import('./topic/TopicPage.vue'), uncounted: true, window: { navigationBarTitleText: '' } },
  { path: '/pagesC/search/index', component: () => import('./search/SearchPage.vue'), window: { navigationBarTitleText: '搜索', navigationStyle: 'custom' } },
  { path: '/pagesC/search/search-fruit', component: () => import('./search/KeywordGoodsPage.vue'), uncounted: true, window: { navigationBarTitleText: ' ' } },
  { path: '/pagesC/oral/index', component: () => import('./channel/DentalPage.vue'), uncounted: true, window: { navigationBarTitleText: '口腔专区' } },
] satisfies Route[]
