import type { Route } from '@/runtime'

export const routes: Route[] = [
  {
    path: '/pages/no-network/no-network',
    component: () => import('./NoNetworkPage.vue'),
    window: { navigationBarTitleText: '无网络状态' },
  },
]
