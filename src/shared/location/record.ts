import type { City } from '@/api/types/accounts'
import type { Id } from '@/api/types/common'
import { getStorageSync, setStorage } from '@/phone/storage'

/** The city whose goods and institutions the app shows; every request carries its code. */
export interface LocationRecord {
  /** The administrative code; 0 stands for all cities. */
  code: Id
  name: string
  /** Where the phone was, in the Chinese map datum; only after it was located. */
  longitude?: number
  latitude?: number
}

/** A city as a list names it and as it is asked for. */
export type ListedCity = Pick<LocationRecord, 'code' | 'name'>

const key = 'currentLocation'

export const allCities: LocationRecord = { code: 0, name: '全部城市' }

/** Nothing while no city was found or chosen. */
export const readLocation = (): LocationRecord | undefined => getStorageSync(key) || undefined

/** The city that a list begins with: the one that the app shows, or all of them. Who names it sends its code, also the 0 of all cities. */
export function currentCity(): ListedCity {
  const { code, name } = readLocation() ?? allCities
  return { code, name }
}

/** What requests tell of where the phone was found: distances are counted from there. */
export function whereabouts() {
  const { latitude: lat, longitude: lng } = readLocation() ?? {}
  return lat ? { lat, lng } : {}
}

/** Can be read at once; without storage the choice is lost, and the app goes on with the former city. */
const write = (value: LocationRecord | '') => void setStorage(key, value).catch(() => {})

export const storeLocation = (location: LocationRecord) => write(location)

/** The next page that needs the city locates the phone again. */
export const forgetLocation = () => write('')

export const chooseCity = ({ code, name }: City) => storeLocation({ code, name })

/** 厦门市 is 厦门; other names stay whole. */
export const withoutSuffix = (name: string) => (name.length === 3 && name.endsWith('市') ? name.slice(0, 2) : name)

/** For narrow places, such as a title bar. */
export function shortenName(name: string): string {
  if (name === allCities.name) return name
  const short = withoutSuffix(name)
  return short.length > 2 ? `${short.slice(0, 2)}...` : short
}
