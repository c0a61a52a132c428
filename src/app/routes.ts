import type { Route } from '@/runtime'
import NoNetworkPage from './NoNetworkPage.vue'

export const routes: Route[] = [
  {
    path: '/pages/no-network/no-network',
    // Comes with the app: without a network nothing could be loaded any more
    component: async () => ({ default: NoNetworkPage }),
    window: { navigationBarTitleText: '无网络状态' },
  },
]
