import { getRegeo } from '@/api/area'
import { currentPosition } from '@/phone/location'
import { allCities, readLocation, shortenName, storeLocation, type LocationRecord } from './record'

/** Lists wait for the city, and a permission question may never be answered. */
const timeLimit = 8000

/** The city that the phone is in, under its full name. Nothing when the position or the city can't be had. */
export async function locatedCity(): Promise<LocationRecord | undefined> {
  try {
    const { longitude, latitude } = await currentPosition('gcj02', timeLimit)
    const { data: reply } = await getRegeo({ location: `${longitude},${latitude}` })
    return reply.data ? { ...reply.data, longitude, latitude } : undefined
  } catch {
    return undefined
  }
}

let running: Promise<LocationRecord> | undefined

/** Finds the phone's city and stores it, or all cities when there is none. Several callers share one search. */
export function locate(): Promise<LocationRecord> {
  return (running ??= findAndStore().finally(() => (running = undefined)))
}

async function findAndStore(): Promise<LocationRecord> {
  const before = JSON.stringify(readLocation())
  const city = await locatedCity()

  // A city that somebody chose during the search is the newer one
  const chosen = readLocation()
  if (chosen && JSON.stringify(chosen) !== before) return chosen

  const found = city ? { ...city, name: shortenName(city.name) } : allCities
  storeLocation(found)
  return found
}
