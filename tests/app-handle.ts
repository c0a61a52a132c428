import { routes as own } from '@/app/routes'
import type { Route } from '@/runtime'
import { closeLayer } from '@/runtime/layers'
import { back, push, relaunch } from '@/runtime/navigation'

const tables = import.meta.glob<{ routes: Route[] }>('../src/features/*/routes.ts', { eager: true })

/** Built into the app for tests that open its pages themselves. */
const handle = {
  relaunch,
  push,
  back,
  closeLayer,
  /** The pages of one feature, or of the app itself. */
  routesOf: (feature: string) => (feature === 'app' ? own : (tables[`../src/features/${feature}/routes.ts`]?.routes ?? [])),
}

window.app = handle

declare global {
  interface Window {
    app: typeof handle
  }
}
