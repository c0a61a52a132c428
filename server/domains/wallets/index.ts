import type { Endpoint } from '../../frame/endpoints'
import { partnerWalletEndpoints } from './partner'
import { shopWalletEndpoints } from './shop'

/** Cards, payment passwords and withdrawals of partners and of shops. */
export const walletEndpoints: Endpoint[] = [...partnerWalletEndpoints, ...shopWalletEndpoints]
