/*
 * Serves the encyclopaedia's category tree and, for one category of it, the schemes, goods and
 * diaries that belong there. The tree is shaped once when the module loads, while the other lists
 * are worked out for each request. These three share one path: the category id becomes a list of
 * project ids, and records are matched against that list. An unknown category therefore gives
 * empty lists, not a refusal.
 */
import { get } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { findCategory, projectsIn, treatmentCategories } from '../../records/categories'
import { diaryCard, publicDiaries } from '../../records/diaries'
import { projects } from '../../records/projects'
import { goodsOnSale, goodsRow, soldOf, treatments } from '../../records/treatments'
import { only } from '../../records/only'

/** Only the body is shown whole; for all others the face comes closer. */
const wholeFigure = 12
/** The stage begins with this entry: the wheel starts on the same one. */
const firstEntry = 2

/**
 * Only the first category carries `status`; on the others the key is absent, not zero.
 */
const figures = treatmentCategories.map(({ id, name, child }, index) => ({
  id,
  name,
  images: `figure/${id}.png`,
  logo: id === wholeFigure ? 0 : 1,
  ...(index === 0 && { status: firstEntry }),
  child: child.map((group) => ({ id: group.id, name: group.name })),
}))

const projectIdsOf = (categoryId: number) => {
  const category = findCategory(categoryId)
  return category ? projectsIn(category) : []
}

/** The tab "美丽方案" and the schemes of one part of the tree. */
export const wiki = [
  get('/category/category_three', () => ok(figures)),

  get('/category/three_list', ({ world, params }) =>
    ok(
      projectIdsOf(params.number('id')).flatMap((projectId) => {
        const project = projects(world).find(projectId)
        // A project id without a record is skipped, so the reply can be shorter than the
        // category's list of projects.
        if (!project) return []
        const { reference, applicable, operation_record } = project.detail
        const { method, anesthesia, effectiveness, recovery } = operation_record
        const { id: project_id, name, interest, safety, complex } = project
        return [
          { project_id, name, reference, applicable: `适合${applicable.join('、')}`, method, anesthesia, effectiveness, recovery, interest, safety, complex },
        ]
      }),
    ),
  ),

  get('/category/goods_list', (call) => {
    const ids = projectIdsOf(call.params.number('id'))
    // Sorting comes before the cut, so the ten kept are the best sellers of the whole category.
    // The row is built only for those ten.
    const goods = goodsOnSale(call.world)
      .filter(({ project_id }) => ids.includes(project_id))
      .toSorted((one, other) => soldOf(other) - soldOf(one))
      .slice(0, 10)
    return ok(goods.map((treatment) => only(goodsRow(call, treatment), 'id', 'name', 'image_url', 'sale_price')))
  }),

  get('/category/diary_list', (call) => {
    const { world, params } = call
    const ids = projectIdsOf(params.number('id'))
    // A diary names a treatment, not a project, so the project is looked up through it. When the
    // treatment is not found, 0 stands in for its project id.
    const rows = publicDiaries(world)
      .filter(({ goods_id }) => ids.includes(treatments(world).find(goods_id)?.project_id ?? 0))
      .toSorted((one, other) => other.created_at - one.created_at)
    return ok(rows.slice(0, 20).map((diary) => diaryCard(call, diary)))
  }),
]
