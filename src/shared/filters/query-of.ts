import type { ListedCity } from '@/shared/location/record'

/** The query for a filter. City name and code stay together in the filter, so a list is always asked for the city that its bar names. */
export const queryOf = <Filter extends { city: ListedCity }>({ city, ...others }: Filter) => ({ ...others, city_id: city.code })
