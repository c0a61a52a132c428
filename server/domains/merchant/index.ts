import type { Endpoint } from '../../frame/endpoints'
import { claimEndpoints } from './claims'
import { financeEndpoints } from './finance'
import { shopOrderEndpoints } from './orders'
import { productEndpoints } from './products'

/** For who runs a local shop: the claim, the orders, the money and the products. */
export const shopOffice: Endpoint[] = [...claimEndpoints, ...shopOrderEndpoints, ...financeEndpoints, ...productEndpoints]
