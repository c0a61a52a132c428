import type { Endpoint } from '../../frame/endpoints'
import { prizeOrderEndpoints } from './orders'
import { raffleEndpoints } from './raffle'

export const prizes: Endpoint[] = [...raffleEndpoints, ...prizeOrderEndpoints]
