import { expect, it } from 'vitest'
import { outcomeOf } from './outcome'

it.each([
  [{ status: 0, missing: 2, seconds: 60 }, undefined],
  [{ status: 1, missing: 2, seconds: 60 }, undefined],
  [{ status: 3, missing: 2, seconds: 60 }, undefined],
  [{ status: 1, missing: 0, seconds: 60 }, 'complete'],
  [{ status: 2, missing: 0, seconds: -1 }, 'complete'],
  [{ status: 1, seconds: 60 }, 'complete'],
  [{ status: 0, missing: 1, seconds: 0 }, 'failed'],
  [{ status: 0, seconds: 60 }, undefined],
  [{ status: 3, missing: 1, seconds: 0 }, 'failed'],
  [{}, undefined],
])('a group with %j is %s', (group, outcome) => expect(outcomeOf(group)).toBe(outcome))
