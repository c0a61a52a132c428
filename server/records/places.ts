/*
 * Makes up places around each business area of the content file's cities and finds those near a
 * position. The list is built once, when the module loads, and all worlds share it; a search only
 * reads it.
 */
import cities from '../content/cities.json' with { type: 'json' }

export interface Place {
  id: string
  name: string
  address: string
  latitude: number
  longitude: number
}

/** Where people live and meet: each business area has a few such places around its centre. */
const kinds = [
  { name: '花园小区', street: '东路 16 号', north: 0.0021, east: 0.0034 },
  { name: '广场', street: '中路 88 号', north: 0.0004, east: -0.0006 },
  { name: '公寓', street: '南路 205 号', north: -0.0037, east: 0.0012 },
  { name: '新村', street: '北里 32 号', north: 0.0046, east: -0.0029 },
]

/**
 * Six decimals are enough for a place, and rounding removes the long tails that adding
 * floating-point numbers leaves.
 */
const degrees = (value: number) => Number(value.toFixed(6))

const places: Place[] = cities.flatMap(({ name: city, areas, business_areas }) =>
  business_areas.flatMap((area) =>
    kinds.map((kind, index) => ({
      id: `${area.id}-${index + 1}`,
      name: `${area.name}${kind.name}`,
      address: `${city}市${areas.find(({ code }) => code === area.area_code)?.name ?? ''}${area.name}${kind.street}`,
      latitude: degrees(area.latitude + kind.north),
      longitude: degrees(area.longitude + kind.east),
    })),
  ),
)

/** About 30 km, in degrees. */
const reach = 0.3

/**
 * Gives at most 20 places, the nearest first. The keyword may stand in the name or the address,
 * and an empty one fits every place.
 */
export function placesNear({ latitude, longitude }: { latitude: number; longitude: number }, keyword: string): Place[] {
  const distance = (place: Place) => Math.hypot(place.latitude - latitude, place.longitude - longitude)
  // The filter makes a new array, so sorting it does not disturb the shared list.
  return places
    .filter((place) => distance(place) < reach && (place.name + place.address).includes(keyword))
    .sort((one, other) => distance(one) - distance(other))
    .slice(0, 20)
}
