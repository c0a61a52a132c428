import { routes as accounts } from '@/features/accounts/routes'
import { routes as campaigns } from '@/features/campaigns/routes'
import { routes as community } from '@/features/community/routes'
import { routes as discovery } from '@/features/discovery/routes'
import { routes as hospitals } from '@/features/hospitals/routes'
import { routes as localShops } from '@/features/local-shops/routes'
import { routes as merchant } from '@/features/merchant/routes'
import { routes as messaging } from '@/features/messaging/routes'
import { routes as partners } from '@/features/partners/routes'
import { routes as points } from '@/features/points/routes'
import { routes as publishing } from '@/features/publishing/routes'
import { routes as purchase } from '@/features/purchase/routes'
import { routes as wallet } from '@/features/wallet/routes'
import type { Route } from '@/runtime'
import { framed } from '@/shared/route'
import type { Path } from '@/runtime/pages'
import { routes as app } from './routes'

const all = [
  ...app,
  ...accounts,
  ...messaging,
  ...discovery,
  ...purchase,
  ...community,
  ...hospitals,
  ...publishing,
  ...campaigns,
  ...points,
  ...partners,
  ...wallet,
  ...localShops,
  ...merchant,
]

/** Names a page that has a line in `src/pages.ts`, but no route. */
type Missing = Exclude<Path, (typeof all)[number]['path']>
export const routes: [Missing] extends [never] ? Route[] : Missing = all.map(framed)
