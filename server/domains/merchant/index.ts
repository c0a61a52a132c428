import { claimEndpoints } from './claims'
import { detailEndpoints } from './details'
import { financeEndpoints } from './finance'
import { shopOrderEndpoints } from './orders'
import { productEndpoints } from './products'
import { technicianEndpoints } from './technicians'
import { workEndpoints } from './works'

/** For who runs a local shop: the claim, the orders, the money, the products, the technicians and the shop's own details. */
export const shopOffice = [
  ...claimEndpoints,
  ...detailEndpoints,
  ...shopOrderEndpoints,
  ...financeEndpoints,
  ...productEndpoints,
  ...technicianEndpoints,
  ...workEndpoints,
]
