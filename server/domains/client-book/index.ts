import { clientEndpoints } from './clients'
import { intentionEndpoints } from './intentions'
import { optionEndpoints } from './options'
import { visitEndpoints } from './visits'

/** What city partners write down about their clients. */
export const clientBookEndpoints = [...clientEndpoints, ...intentionEndpoints, ...visitEndpoints, ...optionEndpoints]
