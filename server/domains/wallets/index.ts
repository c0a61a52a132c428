import { partnerWalletEndpoints } from './partner'
import { shopWalletEndpoints } from './shop'

/** Cards, payment passwords and withdrawals of partners and of shops. */
export const walletEndpoints = [...partnerWalletEndpoints, ...shopWalletEndpoints]
