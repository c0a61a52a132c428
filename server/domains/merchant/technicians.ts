/*
 * Serves the owner's pages about technicians: reading one, sending in a new or changed one, moving
 * one to the top, following the reviews and choosing a common title. A form goes through detailsIn
 * and is filed with technicianSubmissions; the handler leaves the technician alone, so customers
 * keep seeing the old details while the review runs. Moving to the top takes effect at once. The
 * handlers run inside forOwner, and technicianOf keeps their lookups within the shop it hands
 * over.
 */
import type { TechnicianAudit, TechnicianFields } from '@/api/types/merchant'
import { get, post } from '../../frame/endpoints'
import type { Params, Read } from '../../frame/params'
import { ok, pagedInside, pageOf, prepared, refuse, withRows } from '../../frame/reply'
import { forOwner } from '../../records/shop-owners'
import { technicians, techniciansOf } from '../../records/shops'
import { reviewTabs, type Submission } from '../../records/submissions'
import { without } from '../../records/table'
import { technicianSubmissions, type TechnicianDetails } from '../../records/technicians'
import { dateTimeText } from '../../records/times'
import type { World } from '../../world'

/** What a shop calls all who work there. */
const titles = [
  { id: 1, title: '发型师', image: 'icon/scissors.png' },
  { id: 2, title: '美甲师', image: 'icon/nail-polish.png' },
  { id: 3, title: '美容师', image: 'icon/mask.png' },
  { id: 4, title: '护理师', image: 'icon/lotus.png' },
  { id: 5, title: '化妆师', image: 'icon/lips.png' },
  { id: 6, title: '美睫师', image: 'icon/lash.png' },
  { id: 7, title: '绣纹师', image: 'icon/brow.png' },
]

/**
 * A technician of another shop is undefined here, the same as one that does not exist.
 */
const technicianOf = (world: World, shopId: number, id: number) => techniciansOf(world, shopId).find((technician) => technician.id === id)

/** What was sent, or what is wrong with it. */
function detailsIn(params: Params<keyof TechnicianDetails>): TechnicianDetails | string {
  const [name, image, job, good_at, desc] = [params.text('name'), params.text('image'), params.text('job'), params.text('good_at'), params.text('desc')]
  // The default of -1 lets missing years fail the check below, whereas 0 stays a valid answer for
  // a beginner.
  const working_time = params.number('working_time', -1)
  if (!name) return '技师名称不能为空'
  if (!image) return '技师头像不能为空'
  if (!job) return '技师头衔不能为空'
  // Seven characters pass and eight are refused. The same limit holds for good_at.
  if (job.length > 7) return '技师头衔不能超过7字'
  // Turns away fractions such as 2.5 as well as negative numbers.
  if (!Number.isInteger(working_time) || working_time < 0) return '请输入正确的资历'
  if (!good_at) return '擅长技术不能为空'
  if (good_at.length > 7) return '擅长技术不能超过7字'
  if (!desc) return '简介不能为空'
  if (desc.length > 100) return '简介不能超过100字'
  // Checked against the fields of the API type, so a field that drifts apart from it stops
  // compiling here.
  return { name, image, job, working_time, good_at, desc } satisfies Read<TechnicianFields>
}

/**
 * The content goes out whole, so the owner can reopen the form from the row. Until there is an
 * approve_at, the field stays undefined.
 */
const submissionRow = ({ id, status, content, remark, approve_at, created_at }: Submission<TechnicianDetails>): TechnicianAudit => ({
  id,
  status: { value: status, name: reviewTabs.find(({ value }) => value === status)?.name ?? '' },
  content,
  remark,
  approve_at: approve_at ? dateTimeText(approve_at) : undefined,
  created_at: dateTimeText(created_at),
})

export const technicianEndpoints = [
  get(
    '/lifebeauty/gettechnician',
    forOwner(({ world, params, shop }) => {
      const technician = technicianOf(world, shop.id, params.number('id'))
      // The works are left out, and the plain store_id gives way to a store object.
      return technician ? ok({ ...without(technician, 'works', 'store_id'), store: { id: shop.id } }) : refuse('技师不存在')
    }),
  ),
  post(
    '/lifebeauty/addtechnician',
    forOwner(({ world, params, shop }) => {
      const content = detailsIn(params)
      if (typeof content === 'string') return refuse(content)
      const table_id = params.number('table_id')
      // A table_id names the technician to change, who must belong to this shop. Without one, the
      // form is for a new technician.
      if (table_id && !technicianOf(world, shop.id, table_id)) return refuse('技师不存在')
      // Filing fails while a different form for the same technician awaits its review, and the
      // owner is asked to wait.
      return technicianSubmissions.file(world, { store_id: shop.id, table_id, content }) ? ok() : refuse('该技师正在审核中，请等待结果')
    }),
  ),
  post(
    '/lifebeauty/techniciantop',
    forOwner(({ world, params, shop }) => {
      const technician = technicianOf(world, shop.id, params.number('id'))
      if (!technician) return refuse('技师不存在')
      // The table holds the technicians of all shops and moveToTop is given an id alone, so the
      // lookup above is what keeps owners to their own.
      technicians(world).moveToTop(technician.id)
      return ok()
    }),
  ),
  get(
    '/lifebeauty/technicianapprove',
    forOwner(({ world, params, shop }) => {
      if (params.number('prepare') === 1) return prepared({ status: reviewTabs })
      const page = pageOf(
        technicianSubmissions.of(world, shop.id).filter(({ status }) => status === params.number('status')),
        params,
      )
      return pagedInside(withRows(page, submissionRow))
    }),
  ),
  post(
    '/lifebeauty/techniciancalled',
    // No page shows it but the owner's, and the owner's phone remembers it
    forOwner(({ params }) => {
      if (params.number('prepare') === 1) return ok({ cate_id: titles })
      // Nothing is stored; the choice is merely checked against the list, so 7 is accepted and 8
      // refused.
      return titles.some(({ id }) => id === params.number('cate_id')) ? ok() : refuse('请选择技师统称')
    }),
  ),
]
