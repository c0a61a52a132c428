/*
 * Joins the endpoints of the campaign modules into one list.
 */
import { activityEndpoints } from './activity-sales'
import { buying } from './buying'
import { clinicGroups } from './clinic-groups'
import { flashSaleEndpoints } from './flash-sale'
import { groupEndpoints } from './groups'
import { posters } from './posters'

/**
 * '/marketing/orders/seckill' comes ahead of '/marketing/orders/:id', whose pattern fits it too;
 * keep flashSaleEndpoints before buying.
 */
export const campaigns = [...groupEndpoints, ...clinicGroups, ...flashSaleEndpoints, ...activityEndpoints, ...buying, ...posters]
