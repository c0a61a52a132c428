import type { Decimal } from '@/api/types/common'

export interface Place {
  latitude: Decimal
  longitude: Decimal
}

export interface MapMarker extends Place {
  /** A path under the image base; its lower edge stands on the place. */
  icon: string
  width: number
  height: number
  /** What it marks, for those who do not see it. */
  name: string
}

export const toPoint = ({ latitude, longitude }: Place): [latitude: number, longitude: number] => [Number(latitude) || 0, Number(longitude) || 0]

/** The clinic or shop that a map is about. */
export const mainMarker = { icon: 'static/map/icon-shop-position-one.png', width: 45, height: 64 }

/** The others around it. */
export const furtherMarker = { icon: 'static/map/icon-shop-position.png', width: 35, height: 50 }
