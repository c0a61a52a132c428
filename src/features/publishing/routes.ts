import type { Route } from '@/runtime'
import { forMembers } from '@/shared/login/for-members'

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
    component: forMembers('登录后即可发布图集', () => import('./gallery/GalleryForm.vue')),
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
    component: forMembers('登录后即可发布文章', () => import('./article/CoverForm.vue')),
    window: { navigationBarTitleText: '文章发布' },
  },
  {
    path: '/pagesA/news-detail/createArticle/create-two',
    component: forMembers('登录后即可发布文章', () => import('./article/BodyForm.vue')),
    window: { navigationBarTitleText: '编辑正文' },
  },
  {
    path: '/pagesA/news-detail/createArticle/create-three',
    component: forMembers('登录后即可预览文章', () => import('./article/ArticlePreview.vue')),
    window: { navigationBarTitleText: '文章预览' },
  },
  {
    path: '/pagesA/news-detail/createArticle/add-shops',
    component: forMembers('登录后即可关联商品', () => import('./article/GoodsPicker.vue')),
    window: { navigationBarTitleText: '添加商品' },
  },
  {
    path: '/pagesA/news-detail/add-ask',
    component: forMembers('登录后即可提问', () => import('./question-form/AskForm.vue')),
    window: { navigationBarTitleText: '发布问题' },
  },
  {
    path: '/pagesA/news-detail/add-answer',
    component: forMembers('登录后参与回答', () => import('./answer-form/AnswerForm.vue')),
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
    component: forMembers('登录后即可写日记', () => import('./diary-editor/DiaryEditor.vue')),
    uncounted: true,
    window: { navigationBarTitleText: '编辑内容' },
  },
  {
    path: '/pagesA/news-detail/create-dairy-success',
    component: () => import('./diary-editor/PublishedPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '发布结果' },
  },
  {
    path: '/pagesA/news-detail/select-time',
    component: forMembers('登录后即可选择体验时间', () => import('./diary-editor/KnownDay.vue')),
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
    component: forMembers('登录后即可选择', () => import('./diary-editor/RelationPicker.vue')),
    uncounted: true,
    window: { navigationBarTitleText: '选择' },
  },
] satisfies Route[]
