import type { Endpoint } from '../../frame/endpoints'
import { claimEndpoints } from './claims'
import { financeEndpoints } from './finance'
import { shopOrderEndpoints } from './orders'
import { productEndpoints } from './products'
import { technicianEndpoints } from './technicians'
import { workEndpoints } from './works'

/** For who runs a local shop: the claim, the orders, the money, the products and the technicians. */
export const shopOffice: Endpoint[] = [...claimEndpoints, ...shopOrderEndpoints, ...financeEndpoints, ...productEndpoints, ...technicianEndpoints, ...workEndpoints]
