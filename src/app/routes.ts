/*
 * Describes the no-network page, whose component is imported up front, so that showing it loads
 * nothing more.
 */
import type { Route } from '@/runtime'
import NoNetworkPage from './NoNetworkPage.vue'

export const routes = [
  {
    path: '/pages/no-network/no-network',
    component: async () => ({ default: NoNetworkPage }),
    uncounted: true,
    bundled: true,
    window: { navigationBarTitleText: '无网络状态' },
  },
] satisfies Route[]
