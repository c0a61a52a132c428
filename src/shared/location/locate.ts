import { getRegeo } from '@/api/area'
import { currentPosition } from '@/phone/location'
import { allCities, readLocation, shortenName, storeLocation, type LocationRecord } from './record'

/** Lists wait for the city, and a permission question may never be answered. */
const timeLimit = 8000

/** The city that the phone is in, under its full name, or all cities where none lies; nothing when the phone does not tell. Rejects when the server can't be asked. */
export async function locatedCity(): Promise<LocationRecord | undefined> {
  const position = await currentPosition('gcj02', timeLimit).catch(() => undefined)
  if (!position) return undefined
  const { longitude, latitude } = position
  const { data: reply } = await getRegeo({ location: `${longitude},${latitude}` })
  return reply.data ? { ...reply.data, longitude, latitude } : allCities
}

let running: Promise<LocationRecord> | undefined

/** Finds the phone's city and stores it, or all cities when there is none. Several callers share one search. */
export function locate(): Promise<LocationRecord> {
  return (running ??= findAndStore().finally(() => (running = undefined)))
}

async function findAndStore(): Promise<LocationRecord> {
  const before = JSON.stringify(readLocation())
  const answer = await locatedCity().then(
    (city) => ({ city }),
    () => undefined,
  )

  // A city that somebody chose during the search is the newer one
  const chosen = readLocation()
  if (chosen && JSON.stringify(chosen) !== before) return chosen

  // Without an answer nothing is known yet: the next page asks again
  if (!answer) return allCities
  const found = answer.city?.code ? { ...answer.city, name: shortenName(answer.city.name) } : allCities
  storeLocation(found)
  return found
}
