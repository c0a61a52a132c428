/*
 * Checks that `hotLists` links each row by the id of the project, clinic or doctor and not by the
 * row's own.
 */
import { expect, it } from 'vitest'
import type { HotSearches } from '@/api/types/home'
import { hotLists } from './use-hot'

it('a row opens the project, clinic or doctor that it names, also where it has an id of its own', () => {
  // All three rows share 901, so a list that kept the row's own id would show it at once.
  const own = { id: 901, name: '光子嫩肤', virtue: 3 }
  const found = {
    project: [{ ...own, project_id: 1 }],
    company: [{ ...own, company_id: 2, logo: '' }],
    doctor: [{ ...own, doctor_id: 3, avatar: '', star: 5 }],
  }
  expect(hotLists(found satisfies HotSearches).map(({ page, entries }) => [page, entries[0]?.id])).toEqual([
    ['/pages/wiki/wiki-detail', 1],
    ['/pagesB/hospital/index', 2],
    ['/pagesB/doctor/index', 3],
  ])
})
