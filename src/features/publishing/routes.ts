import type { Route } from '@/shared/route'

export const routes = [
  {
    path: '/pagesA/news-detail/relay',
    component: () => import('./placeholders/RepostPage.vue'),
    uncounted: true,
    window: {
      navigationBarTitleText: '转发',
      navigationBarBackgroundColor: '#F5F5F5',
      titleNView: {
        buttons: [
          { text: '取消', color: '#333333', float: 'left' },
          { text: '发布', color: '#333333' },
        ],
        autoBackButton: false,
      },
      bounce: 'none',
    },
  },
  {
    path: '/pagesA/news-detail/add_video',
    component: () => import('./placeholders/VideoPostPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '视频发布' },
  },
  {
    path: '/pagesA/news-detail/add_dynamic',
    component: () => import('./placeholders/ShortPostPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '动态发布', titleNView: { buttons: [{ text: '发布' }] } },
  },
  {
    path: '/pagesA/news-detail/add_img',
    component: () => import('./gallery/GalleryForm.vue'),
    guestText: '登录后即可发布图集',
    uncounted: true,
    window: { navigationBarTitleText: '图集发布' },
  },
  {
    path: '/pagesA/news-detail/relevance-topic',
    component: () => import('./placeholders/TopicPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '添加话题' },
  },
  {
    path: '/pagesA/news-detail/createArticle/create-one',
    component: () => import('./article/CoverForm.vue'),
    guestText: '登录后即可发布文章',
    window: { navigationBarTitleText: '文章发布' },
  },
  {
    path: '/pagesA/news-detail/createArticle/create-two',
    component: () => import('./article/BodyForm.vue'),
    guestText: '登录后即可发布文章',
    window: { navigationBarTitleText: '编辑正文' },
  },
  {
    path: '/pagesA/news-detail/createArticle/create-three',
    component: () => import('./article/ArticlePreview.vue'),
    guestText: '登录后即可预览文章',
    window: { navigationBarTitleText: '文章预览' },
  },
  {
    path: '/pagesA/news-detail/createArticle/add-shops',
    component: () => import('./article/GoodsPicker.vue'),
    guestText: '登录后即可关联商品',
    window: { navigationBarTitleText: '添加商品' },
  },
  {
    path: '/pagesA/news-detail/add-ask',
    component: () => import('./question-form/AskForm.vue'),
    guestText: '登录后即可提问',
    window: { navigationBarTitleText: '发布问题' },
  },
  {
    path: '/pagesA/news-detail/add-answer',
    component: () => import('./answer-form/AnswerForm.vue'),
    guestText: '登录后参与回答',
    uncounted: true,
    window: { navigationBarTitleText: '参与回答' },
  },
  {
    path: '/pagesA/news-detail/ask-category',
    component: () => import('./question-form/ProjectPickerPage.vue'),
    window: { navigationBarTitleText: '类目列表' },
  },
  {
    path: '/pagesA/news-detail/create-dairy',
    component: () => import('./diary-editor/DiaryEditor.vue'),
    guestText: '登录后即可写日记',
    uncounted: true,
    window: { navigationBarTitleText: '编辑内容' },
  },
  {
    path: '/pagesA/news-detail/create-dairy-success',
    component: () => import('./diary-editor/PublishedPage.vue'),
    guestText: '登录后即可查看日记',
    uncounted: true,
    window: { navigationBarTitleText: '发布结果' },
  },
  {
    path: '/pagesA/news-detail/select-time',
    component: () => import('./diary-editor/KnownDay.vue'),
    guestText: '登录后即可选择体验时间',
    uncounted: true,
    window: { navigationBarTitleText: '选择体验时间' },
  },
  {
    path: '/pagesA/news-detail/credentials-example',
    component: () => import('./diary-editor/VoucherExamplePage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '上传示范说明' },
  },
  {
    path: '/pagesA/news-detail/select-relate',
    component: () => import('./diary-editor/RelationPicker.vue'),
    guestText: '登录后即可选择',
    uncounted: true,
    window: { navigationBarTitleText: '选择' },
  },
] satisfies Route[]
