import type { Province } from '@/api/types/accounts'
import type { Region } from '@/shared/pickers/regions'

/** The server's list leaves this place out of its last province. */
const lastProvince = 34
const addedCity: Region = { text: '钓鱼岛', value: '900000' }

/** Provinces and their cities, as the picker takes them. */
export const cityTree = (provinces: readonly Province[]): Region[] =>
  provinces.map(({ name, code, child }, place) => {
    const cities = (child ?? []).map((city) => ({ text: city.name, value: String(city.code) }))
    return { text: name, value: String(code), children: place === lastProvince ? [addedCity, ...cities.slice(1)] : cities }
  })
