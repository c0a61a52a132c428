/** How many milliseconds the phone's clock is behind the server's. A server on another host than the app may hide its time. */
let behind: number | undefined

/** Each answer tells it in its `Date`. */
export function hearServerTime(date = '') {
  const time = Date.parse(date)
  if (!Number.isNaN(time)) behind = time - Date.now()
}

export const isServerTimeKnown = () => behind !== undefined

/** The phone's time while the server's is not known. */
export const serverTime = () => Date.now() + (behind ?? 0)
