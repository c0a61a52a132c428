import { earningEndpoints } from './earnings'
import { libraryEndpoints } from './library'
import { membershipEndpoints } from './membership'

/** City partners: who they are, what they earn, and what they show their clients. */
export const partnerEndpoints = [...membershipEndpoints, ...earningEndpoints, ...libraryEndpoints]
