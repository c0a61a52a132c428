import { expect, it } from 'vitest'
import { sectionAt } from './sections'

// The diaries stand between two sections that have tabs, and have none
const sections = [
  { name: 'details', top: 800 },
  { name: 'evaluations', top: 1400 },
  { name: '', top: 1900 },
  { name: 'notes', top: 2500 },
]

it.each([
  [0, undefined],
  [700, undefined],
  [701, 'details'],
  [1301, 'evaluations'],
  [1801, ''],
  [9000, 'notes'],
])('at %i px marks %s', (scrolled, name) => expect(sectionAt(scrolled, sections, 100)?.name).toBe(name))
