/** Endpoints carry one of two markers, some both, a few none; the one that says 0 counts. */
export function isAccepted({ code, status_code }: { code?: number; status_code?: number }): boolean {
  const markers = [code, status_code].filter((marker) => marker !== undefined)
  return markers.length === 0 || markers.some((marker) => Number(marker) === 0)
}
