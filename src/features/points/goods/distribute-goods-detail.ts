import type { PointsGoodsDetail } from '@/api/types/points'
import { handOver } from '@/shared/hand-over/hand-over'

/** From the goods to the form on which it is exchanged. */
export const distributeGoodsDetail = handOver<PointsGoodsDetail>()
