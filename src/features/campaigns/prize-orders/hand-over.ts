import type { PrizeOrder } from '@/api/types/campaign'
import { handOver } from '@/shared/hand-over/hand-over'
import type { PrizePayment } from './prizes'

/** From the list to the page that asks where it is sent. */
export const chosenPrize = handOver<PrizeOrder>()
/** From there to the payment. */
export const receivedPrize = handOver<PrizePayment>()
/** And back, once it is paid. */
export const paidPrize = handOver<true>()
