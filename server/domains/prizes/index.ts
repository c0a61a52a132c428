/*
 * Joins the raffle's endpoints and those of prize orders.
 */
import { prizeOrderEndpoints } from './orders'
import { raffleEndpoints } from './raffle'

export const prizes = [...raffleEndpoints, ...prizeOrderEndpoints]
