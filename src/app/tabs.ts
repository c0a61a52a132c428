/*
 * Lists the tabs of the app, whose paths forgetWhoLeft walks to take off dots and badges.
 */
import type { Tab } from '@/runtime'

export const tabs: Tab[] = [
  { path: '/pages/index/index', text: '首页', icon: 'home' },
  { path: '/pages/news/news', text: 'Glowline', icon: 'feed' },
  { path: '/pages/wiki/product-wiki', text: '美丽方案', icon: 'lotus', prominent: true },
  { path: '/pages/notice/notice', text: '消息', icon: 'chat' },
  { path: '/pages/user/user', text: '我的', icon: 'me' },
]
