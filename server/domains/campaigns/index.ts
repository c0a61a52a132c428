import type { Endpoint } from '../../frame/endpoints'
import { activityEndpoints } from './activity-sales'
import { buying } from './buying'
import { clinicGroups } from './clinic-groups'
import { flashSaleEndpoints } from './flash-sale'
import { groupEndpoints } from './groups'
import { posters } from './posters'

export const campaigns: Endpoint[] = [...groupEndpoints, ...clinicGroups, ...flashSaleEndpoints, ...activityEndpoints, ...buying, ...posters]
