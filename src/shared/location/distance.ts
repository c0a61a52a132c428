import type { Decimal } from '@/api/types/common'

interface Place {
  latitude?: Decimal
  longitude?: Decimal
}

const earthRadius = 6378137
const radians = (degrees: Decimal) => (Number(degrees) * Math.PI) / 180

/** Along the ground; nothing while one of the places is unknown. */
export function metresBetween(from: Place | undefined, to: Place | undefined): number | undefined {
  if (!from?.latitude || !from.longitude || !to?.latitude || !to.longitude) return undefined
  const [north, south] = [radians(from.latitude), radians(to.latitude)]
  const half = (one: number, other: number) => Math.sin((other - one) / 2) ** 2
  const chord = half(north, south) + Math.cos(north) * Math.cos(south) * half(radians(from.longitude), radians(to.longitude))
  return 2 * earthRadius * Math.atan2(Math.sqrt(chord), Math.sqrt(1 - chord))
}

/** "860米" or "3.2公里". */
export function distanceText(from: Place | undefined, to: Place | undefined): string | undefined {
  const metres = metresBetween(from, to)
  return metres === undefined ? undefined : printMetres(metres)
}

/** "1.23": kilometres with their hundredths. */
export const printKilometres = (metres: number) => (Math.round(metres * 10) / 10_000).toFixed(2)

export const printMetres = (metres: number) => (metres > 1000 ? `${(metres / 1000).toFixed(1)}公里` : `${Math.round(metres)}米`)
