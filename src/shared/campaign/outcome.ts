interface Standing {
  /** 1 and 2: formed, 0: failed. An open group may have any of them. */
  status?: number
  /** How many people. */
  missing?: number
  /** Until the group closes; -1 when there is nothing to wait for. */
  seconds?: number
}

/** How a group ended; nothing while people can still join. */
export function outcomeOf({ status, missing, seconds = -1 }: Standing): 'complete' | 'failed' | undefined {
  const formed = status === 1 || status === 2
  const needsPeople = (missing ?? (formed ? 0 : 1)) > 0
  if (needsPeople && seconds > 0) return undefined
  if (formed) return 'complete'
  return status === 0 || (needsPeople && seconds === 0) ? 'failed' : undefined
}
