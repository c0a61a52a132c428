interface Standing {
  /** 1 and 2: formed, though a group that still needs people may have them as well. */
  status?: number
  /** How many people. */
  missing?: number
  /** Until the group closes; -1 when it has no end to show. */
  seconds?: number
  /** Where the server also tells how a group ended, 0 says that it has failed; elsewhere only that it isn't formed yet. */
  tellsFailure?: boolean
}

/** How a group ended; nothing while people can still join. */
export function outcomeOf({ status, missing, seconds = -1, tellsFailure = false }: Standing): 'complete' | 'failed' | undefined {
  const formed = status === 1 || status === 2
  const told = formed ? 'complete' : status === 0 && tellsFailure ? 'failed' : undefined
  const needsPeople = (missing ?? (formed ? 0 : 1)) > 0
  if (!needsPeople) return told
  if (seconds === 0) return told ?? 'failed'
  return seconds < 0 && tellsFailure ? told : undefined
}
