import type { ListedCity } from '@/shared/location/record'

/** A filter as the server is asked for it: the list holds the city that its bar names. */
export const queryOf = <Filter extends { city: ListedCity }>({ city, ...others }: Filter) => ({ ...others, city_id: city.code })
