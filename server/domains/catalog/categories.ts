import { get, post } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { findCategory, projectsIn, treatmentCategories, type Category } from '../../records/categories'
import { projects, type Project } from '../../records/projects'
import { goodsOnSale } from '../../records/treatments'
import type { World } from '../../world'

/** Light enough for dark words. The groups of a category take turns, so that neighbours differ. */
const tileColors = ['#ffe2e9', '#e0edfb', '#ffedd2', '#d9f2e5', '#ebe2fa']

const tree = treatmentCategories.map(({ id, name, icon, child }) => ({
  id,
  name,
  icon,
  child: child.map((group, index) => ({
    id: group.id,
    name: group.name,
    child: group.child.map((entry) => ({ id: entry.id, name: entry.name, project_id: entry.project_id ?? 0, bgimg: tileColors[index % tileColors.length]! })),
  })),
}))

/** A child that names a project leads to it; any other one opens the next level. */
const childOf = ({ id, name, icon, project_id = 0 }: Category) => ({ id, name, icon, project_id })

const factsOf = ({ id, name, desc, data_info, interest, safety, complex, detail }: Project) => ({
  id,
  name,
  desc,
  data_info,
  interest,
  safety,
  complex,
  reference: detail.reference,
  effectiveness: detail.operation_record.effectiveness,
})

/** The groups of projects in which a clinic or a doctor has goods on sale. */
function labelsOf(world: World, seller: { company_id: number; doctor_id: number }) {
  const goods = goodsOnSale(world).filter(({ company_id, doctor_ids }) => company_id === seller.company_id || doctor_ids.includes(seller.doctor_id))
  return treatmentCategories
    .flatMap(({ child }) => child)
    .map((group) => {
      const inside = projectsIn(group)
      return { id: group.id, name: group.name, count: goods.filter(({ project_id }) => inside.includes(project_id)).length }
    })
    .filter(({ count }) => count > 0)
}

export const categories = [
  post('/category', () => ok(tree)),

  /** One level of the tree, or the facts of one project. */
  get('/goods/project', ({ world, params }) => {
    const id = params.number('id')
    if (params.number('type') === 1) {
      const project = projects(world).find(id)
      return project ? ok({ type: '1', name: project.name, data: factsOf(project) }) : refuse('项目不存在')
    }
    const category = findCategory(id)
    return category ? ok({ type: '0', name: category.name, data: category.child.map(childOf) }) : refuse('分类不存在')
  }),

  post('/goods/label', ({ world, params }) => ok(labelsOf(world, { company_id: params.number('company_id'), doctor_id: params.number('doctor_id') }))),
]
