import type { Route } from '@/shared/route'

export const routes = [
  {
    path: '/pages/notice/notice',
    component: () => import('./centre/NoticePage.vue'),
    window: { navigationBarTitleText: '消息', titleNView: { buttons: [{ text: '全部已读', color: '#999999' }] }, bounce: 'none' },
  },
  {
    path: '/pages/notice/chat',
    component: () => import('./chat/ChatRoom.vue'),
    guestText: '登录后可以继续聊天',
    window: { navigationBarTitleText: '', titleNView: { buttons: [{ icon: 'more', label: '举报' }] } },
  },
  {
    path: '/pages/notice/report',
    component: () => import('./reports/ReportPage.vue'),
    personal: true,
    uncounted: true,
    window: { navigationBarTitleText: '私聊内容举报' },
  },
  {
    path: '/pages/notice/complain',
    component: () => import('./reports/ComplainPage.vue'),
    personal: true,
    uncounted: true,
    window: { navigationBarTitleText: '举报' },
  },
  {
    path: '/pagesA/notice/comment-list',
    component: () => import('./notices/NoticesOfKind.vue'),
    guestText: '登录后即可查看消息',
    uncounted: true,
    window: { navigationBarTitleText: '评论列表' },
  },
  {
    path: '/pagesA/notice/comment-detail',
    component: () => import('./notices/NoticeDetailPage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '系统消息' },
  },
  {
    path: '/pagesA/notice/pt-comment',
    component: () => import('./notices/PlatformNoticePage.vue'),
    uncounted: true,
    window: { navigationBarTitleText: '平台消息' },
  },
] satisfies Route[]
