/*
 * Ties each page path of the community part to the component that draws it and to the settings of
 * its window. Every component is given as a function around `import()`, so a page's module is only
 * requested when its route is needed. Paths and component folders are independent of each other:
 * pages below `/pagesA/news-detail` come from many folders.
 */
import type { Route } from '@/shared/route'

/**
 * `satisfies` checks each entry against `Route` but keeps the inferred type of the literals, so a
 * misspelt or missing setting fails in the type check.
 */
export const routes = [
  {
    path: '/pages/news/news',
    // The title bar is an object here, with its own buttons and a search field that is disabled.
    // The first button floats left, the second names no side.
    component: () => import('./glowline/GlowlinePage.vue'),
    window: {
      titleNView: {
        type: 'transparent',
        buttons: [
          { icon: 'pin', text: '定位中', color: '#ffffff', float: 'left' },
          { icon: 'publish', label: '发布', color: '#fff' },
        ],
        searchInput: { placeholder: '搜出你想要的美', backgroundColor: '#fff', disabled: true },
      },
      navigationBarBackgroundColor: '#EB1781',
      bounce: 'none',
    },
  },
  {
    path: '/pages/news/web-view',
    // `uncounted` is either true or left out, never false, so whoever reads it has to take
    // undefined as not set.
    component: () => import('./glowline/TrendingPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '', titleNView: {} },
  },
  { path: '/pages/wiki/product-wiki', component: () => import('./wiki/BeautyPlanPage.vue'), window: { navigationBarTitleText: '项目百科' } },
  { path: '/pages/wiki/wiki-detail', component: () => import('./wiki/WikiPage.vue'), window: { navigationBarTitleText: '' } },
  { path: '/pages/wiki/wiki-scheme', component: () => import('./wiki/SchemesPage.vue'), uncounted: true, window: { navigationBarTitleText: ' ' } },
  { path: '/pagesA/news-detail/new_detail', component: () => import('./content/article/ArticlePage.vue'), window: { navigationBarTitleText: '' } },
  { path: '/pagesA/news-detail/img_detail', component: () => import('./content/gallery/GalleryPage.vue'), window: { navigationBarTitleText: '图集详情' } },
  {
    path: '/pagesA/news-detail/video_detail',
    // The title stands inside `titleNView` here, not in `navigationBarTitleText`, so a change of
    // wording belongs there.
    component: () => import('./content/video/VideoPage.vue'),
    window: { titleNView: { type: 'transparent', titleText: '视频详情', titleColor: '#000000', backgroundColor: '#ffffff' }, bounce: 'none' },
  },
  {
    path: '/pagesA/news-detail/minvideo_detail',
    // In uni-app's settings the custom style means that no standard title bar is drawn, so the
    // page has to bring its own.
    component: () => import('./content/video/ShortVideoPage.vue'),
    window: { navigationStyle: 'custom', bounce: 'none' },
  },
  {
    path: '/pagesA/news-detail/minvideo_ndetail',
    // This path differs from the one before by a single letter, yet it loads another component
    // with another title bar. Take care which one a link means.
    component: () => import('./content/video/OwnPlayerPage.vue'),
    window: { navigationBarTitleText: '', navigationBarTextStyle: 'white', titleNView: { type: 'transparent' } },
  },
  {
    path: '/pagesA/news-detail/dt_detail',
    // `false` turns the title bar off, unlike the empty object of the web view above.
    component: () => import('./samples/PostSamplePage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '', titleNView: false, navigationBarBackgroundColor: '#fff', bounce: 'none' },
  },
  {
    path: '/pagesA/news-detail/comment-detail',
    // The answers' comments further down have the same title but another component, so the title
    // doesn't identify the route.
    component: () => import('./content/comments/ContentCommentsPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '评论列表' },
  },
  { path: '/pagesA/news-detail/landing_page', component: () => import('./landing/LandingPage.vue'), uncounted: true, window: { navigationStyle: 'custom' } },
  {
    path: '/pagesA/news-detail/glowline/interest',
    component: () => import('./glowline/InterestPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '选择感兴趣' },
  },
  {
    path: '/pagesA/news-detail/topic-detail',
    component: () => import('./samples/TopicSamplePage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '话题详情' },
  },
  {
    path: '/pagesA/news-detail/media_center',
    // `titleNView` only adds a button here; the title still comes from `navigationBarTitleText`.
    component: () => import('./media/MediaPage.vue'),
    window: { navigationBarTitleText: '自媒体主页', titleNView: { buttons: [{ icon: 'question', label: '说明', color: '#333333' }] }, bounce: 'none' },
  },
  { path: '/pagesA/news-detail/createArticle/my-info', component: () => import('./member/MemberPage.vue'), window: { navigationBarTitleText: '' } },
  {
    path: '/pagesA/news-detail/ask-detail',
    component: () => import('./question/QuestionPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '问题详情' },
  },
  {
    path: '/pagesA/news-detail/answer-commentdetail',
    component: () => import('./question/AnswerCommentsPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '评论列表' },
  },
  {
    path: '/pagesA/news-detail/dairy-detail',
    // The path says `dairy` and the folder `diary`. They are separate strings, so renaming the
    // folder leaves the path as it is.
    component: () => import('./diary/DiaryPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '日记详情' },
  },
  { path: '/pagesA/news-detail/dairy-project', component: () => import('./diary/AlbumPage.vue'), uncounted: true, window: { navigationBarTitleText: ' ' } },
] satisfies Route[]
