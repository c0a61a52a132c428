/*
 * Answers the suggestion lists of forms with pairs of id and name. Categories come whole, while
 * projects and clinics go through signedIn and are narrowed by a keyword.
 */
import type { Reply } from '@/api/types/reply'
import type { Named } from '@/api/types/common'
import { get, signedIn } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { treatmentCategories } from '../../records/categories'
import { clinics } from '../../records/clinics'
import { projects } from '../../records/projects'

/** As many as fit under the field that is being typed in. */
const limit = 20

/**
 * Filtering comes before the cut, so a match far down the rows is still found. An empty keyword is
 * contained in every name and gives the first 20 rows as they are stored.
 */
const matching = (rows: readonly { id: number; name: string }[], keyword: string): Reply<Named[]> =>
  ok(
    rows
      .filter(({ name }) => name.includes(keyword))
      .slice(0, limit)
      .map(({ id, name }) => ({ id, name })),
  )

/** Names that the forms suggest. */
export const optionEndpoints = [
  get('/category/list', () => ok(treatmentCategories.map(({ id, name }) => ({ id, name })))),
  get(
    '/project/option',
    signedIn(({ world, params }) => matching(projects(world).all, params.text('keyword'))),
  ),
  get(
    '/company/option',
    signedIn(({ world, params }) => matching(clinics(world).all, params.text('keyword'))),
  ),
]
