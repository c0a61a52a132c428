import { expect, it } from 'vitest'
import { outcomeOf } from './outcome'

it.each([
  [{ status: 0, missing: 2, seconds: 60 }, undefined, undefined],
  [{ status: 1, missing: 2, seconds: 60 }, undefined, undefined],
  [{ status: 3, missing: 2, seconds: 60 }, undefined, undefined],
  [{ status: 0, seconds: 60 }, undefined, undefined],
  [{ status: 1, missing: 0, seconds: 60 }, 'complete', 'complete'],
  [{ status: 2, missing: 0, seconds: -1 }, 'complete', 'complete'],
  [{ status: 1, seconds: 60 }, 'complete', 'complete'],
  [{ status: 0, missing: 1, seconds: 0 }, 'failed', 'failed'],
  [{ status: 3, missing: 1, seconds: 0 }, 'failed', 'failed'],
  // Without an end nothing is over: only the server can tell
  [{ status: 0, missing: 2, seconds: -1 }, undefined, 'failed'],
  [{ status: 0, missing: 2 }, undefined, 'failed'],
  [{ status: 0 }, undefined, 'failed'],
  [{ status: 1, missing: 2, seconds: -1 }, undefined, 'complete'],
  [{ status: 3, missing: 2, seconds: -1 }, undefined, undefined],
  [{}, undefined, undefined],
])('a group with %j is %s, and %s where the server tells failure', (group, outcome, toldOutcome) =>
  expect([outcomeOf(group), outcomeOf({ ...group, tellsFailure: true })]).toEqual([outcome, toldOutcome]),
)
