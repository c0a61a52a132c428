/** Runs the work once at a time: a second tap while it goes on does nothing. */
export function oneAtATime<Arguments extends unknown[]>(work: (...values: Arguments) => Promise<unknown>) {
  let busy = false
  return async (...values: Arguments) => {
    if (busy) return
    busy = true
    try {
      await work(...values)
    } finally {
      busy = false
    }
  }
}
