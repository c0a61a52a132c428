import { expect, it } from 'vitest'
import { outcomeOf } from './outcome'

it.each([
  [{ groupon_status: 1, groupon_end_time: 0 }, 'complete'],
  [{ groupon_status: 2, groupon_end_time: -1 }, 'complete'],
  [{ groupon_status: 0, groupon_end_time: 0 }, 'failed'],
  [{ groupon_status: 0, groupon_end_time: 60 }, undefined],
  [{ groupon_status: 3, groupon_end_time: -1 }, undefined],
  [{}, undefined],
])('a group with %j is %s', (group, outcome) => expect(outcomeOf(group)).toBe(outcome))
