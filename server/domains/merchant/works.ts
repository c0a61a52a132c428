import { get, post, type Call } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { forOwner } from '../../records/shop-owners'
import { technicians, techniciansOf, type Shop, type Technician } from '../../records/shops'
import type { World } from '../../world'

const mostPictures = 20

const isSame = (one: readonly string[], other: readonly string[]) => one.length === other.length && one.every((path, index) => path === other[index])

const nextId = (world: World) => Math.max(0, ...technicians(world).all.flatMap(({ works }) => works.map(({ id }) => id))) + 1

/** Takes an album of the caller's own shop out of its technician's works. */
function taken({ world, params, shop }: Call<'id'> & { shop: Shop }): { works: Technician['works']; work: Technician['works'] } | undefined {
  const isMeant = ({ id }: { id: number }) => id === params.number('id')
  const works = techniciansOf(world, shop.id).find((technician) => technician.works.some(isMeant))?.works
  return works && { works, work: works.splice(works.findIndex(isMeant), 1) }
}

/** Albums of the shop's technicians. Customers see them at once. */
export const workEndpoints = [
  post(
    '/life_beauty/release_works',
    forOwner(({ world, params, shop }) => {
      const technician = techniciansOf(world, shop.id).find(({ id }) => id === params.number('t_id'))
      const title = params.text('title')
      const gallery = params.texts('gallery')
      if (!technician) return refuse('技师不存在')
      if (!title) return refuse('作品标题不能为空')
      if (title.length > 10) return refuse('作品标题不能超过10字')
      if (!gallery.length) return refuse('作品相册不能为空')
      if (gallery.length > mostPictures) return refuse(`作品相册最多${mostPictures}张`)
      // Sent again because its answer got lost, it is still the same one
      const isThere = technician.works.some((work) => work.title === title && isSame(work.gallery, gallery))
      if (!isThere) technician.works.unshift({ id: nextId(world), title, gallery })
      return ok('添加成功')
    }),
  ),
  // Both change something, although the app asks with GET
  get(
    '/life_beauty/up_sort',
    forOwner((call) => {
      const found = taken(call)
      if (!found) return refuse('作品集不存在')
      found.works.unshift(...found.work)
      return ok()
    }),
  ),
  get(
    '/life_beauty/gallery_del',
    forOwner((call) => (taken(call) ? ok('删除成功') : refuse('作品集不存在'))),
  ),
]
