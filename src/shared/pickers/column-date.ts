/** A day as the columns of the date pickers take it: they read the fields of a `Date` in the phone's zone. */
export const columnDate = (day: string) => new Date(`${day}T00:00`)
