import type { Decimal } from '@/api/types/common'

interface Place {
  latitude?: Decimal
  longitude?: Decimal
}

const earthRadius = 6378137
const radians = (degrees: Decimal) => (Number(degrees) * Math.PI) / 180

/** "860米" or "3.2公里" along the ground; nothing while one of the places is unknown. */
export function distanceText(from: Place | undefined, to: Place | undefined): string | undefined {
  if (!from?.latitude || !from.longitude || !to?.latitude || !to.longitude) return undefined
  const [north, south] = [radians(from.latitude), radians(to.latitude)]
  const half = (one: number, other: number) => Math.sin((other - one) / 2) ** 2
  const chord = half(north, south) + Math.cos(north) * Math.cos(south) * half(radians(from.longitude), radians(to.longitude))
  return printMetres(2 * earthRadius * Math.atan2(Math.sqrt(chord), Math.sqrt(1 - chord)))
}

export const printMetres = (metres: number) => (metres > 1000 ? `${(metres / 1000).toFixed(1)}公里` : `${Math.round(metres)}米`)
