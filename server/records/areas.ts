import { areaList } from '@vant/area-data'
import cities from '../content/cities.json' with { type: 'json' }
import type { Params } from '../frame/params'

/** Provinces, cities and districts under their national codes; the app's region pickers use the same table. */
export interface Area {
  id: number
  code: number
  name: string
  child?: Area[]
}

export interface Point {
  latitude: number
  longitude: number
}

const areas = (list: Record<string, string>) => Object.entries(list).map(([code, name]): Area => ({ id: Number(code), code: Number(code), name }))

const within = (list: Area[], area: Area, size: number) => list.filter(({ code }) => Math.floor(code / size) * size === area.code)

const cityList = areas(areaList.city_list)

export const provinces: Area[] = areas(areaList.province_list).map((province) => ({ ...province, child: within(cityList, province, 10_000) }))

const districts = areas(areaList.county_list)

export const districtsOf = (city: Area): Area[] => within(districts, city, 100)

/** Empty for a code that is none. */
export const areaName = (code: number): string => areaList.province_list[code] ?? areaList.city_list[code] ?? areaList.county_list[code] ?? ''

/** A phone further away than this is in none of the served cities. */
const cityReach = 80

export function cityNear(place: Point): Area | undefined {
  const nearest = cities
    .map((city) => ({ city, away: Math.min(...[city, ...city.areas].map((centre) => kilometres(place, centre))) }))
    .sort((one, other) => one.away - other.away)[0]
  if (!nearest || nearest.away > cityReach) return undefined
  const { code } = nearest.city
  return { id: code, code, name: areaName(code) }
}

const earthRadius = 6378.137

export function kilometres(from: Point, to: Point): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const north = Math.sin(radians(to.latitude - from.latitude) / 2) ** 2
  const east = Math.sin(radians(to.longitude - from.longitude) / 2) ** 2
  return 2 * earthRadius * Math.asin(Math.sqrt(north + Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * east))
}

/** Where the phone is, if the call says so; the endpoints name the two numbers differently. */
export function placeOf(params: Params): Point | undefined {
  const latitude = params.number('latitude') || params.number('lat')
  const longitude = params.number('longitude') || params.number('lng') || params.number('log')
  return latitude && longitude ? { latitude, longitude } : undefined
}

/** The texts that stand beside an address; empty while nobody knows where the phone is. */
export function distanceTexts(params: Params, to: Point) {
  const from = placeOf(params)
  if (!from) return { distance: '', distance_time: '', locate_status: 0 }
  const away = kilometres(from, to)
  return {
    distance: away < 1 ? `${Math.max(Math.round(away * 1000), 1)}m` : `${away.toFixed(1)}km`,
    distance_time: away < 5 ? `步行${Math.max(Math.round(away * 14), 1)}分钟` : `驾车${Math.round(away * 2 + 5)}分钟`,
    locate_status: 1,
  }
}

/** In minutes. Of a way to a place further off nobody says how long it is on foot. */
const longestWalk = 45

/** How far away something is, and how long people walk there, as "18分钟". */
export function walkTexts(params: Params, to: Point) {
  const { distance, distance_time } = distanceTexts(params, to)
  const minutes = Number(/^步行(\d+)分钟/.exec(distance_time)?.[1])
  return { distance, distance_time: minutes <= longestWalk ? `${minutes}分钟` : '' }
}
