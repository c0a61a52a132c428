/*
 * Offers a member what a diary can be about and tells when they last had it. hadTreatments is the
 * base of it: its orders fill the order list, move known goods and clinics to the top of theirs,
 * and give experienceOf its date. picker builds all four lists alike, from a source of rows, a
 * test that each row must pass and a function that writes the row out, so a new list needs just
 * these three.
 */
import type { Relation } from '@/api/types/diary'
import { get, signedIn, type Call } from '../../frame/endpoints'
import type { Params } from '../../frame/params'
import { ok, pagedInside, pageOf, withRows } from '../../frame/reply'
import { clinics } from '../../records/clinics'
import { clinicRow } from '../../records/clinic-rows'
import { diaries } from '../../records/diaries'
import { doctors } from '../../records/doctors'
import { doctorRow } from '../../records/doctor-rows'
import { yuan } from '../../records/money'
import { clinic } from '../../records/offers'
import { orderNumber, ordersOf, state, stateOf, type Order } from '../../records/orders'
import { dateText } from '../../records/times'
import { goodsRow, treatments } from '../../records/treatments'
import type { World } from '../../world'
import { only } from '../../records/only'

/** What a diary can be about, as the API numbers it. */
export const relation = { order: 1, goods: 2, clinic: 3, doctor: 4 } as const

/** Treatments that this member had, the latest first. */
export const hadTreatments = (world: World, userId: number): Order[] =>
  ordersOf(world, userId).filter((order) => order.offer.platform === clinic && stateOf(world, order) === state.used)

/** What somebody had, or where, stands before all the rest. */
const knownFirst = <Row extends { id: number }>(rows: Row[], known: number[]): Row[] =>
  rows.toSorted((one, other) => Number(known.includes(other.id)) - Number(known.includes(one.id)))

/**
 * An order holds a single offer, so detail is always a list of one with the number 1.
 */
const orderRow = (order: Order) => ({
  id: order.id,
  company: { id: order.offer.seller.id, name: order.offer.seller.name },
  detail: [{ goods_img: order.offer.picture, goods_name: order.offer.name, goods_num: 1 }],
  goods_money: yuan(order.offer.price),
})

/** An endpoint that lists what fits the keyword and the clinic, where one is named. */
const picker = <Row>(
  path: '/diary/order_list' | '/diary/goods_list' | '/diary/company_list' | '/diary/doctor_list',
  rowsOf: (call: Call) => Row[],
  fits: (row: Row, keyword: string, companyId: number) => boolean,
  write: (call: Call, row: Row) => Relation['item'],
) =>
  get(
    path,
    signedIn((call) => {
      const [keyword, companyId] = [call.params.text('keyword'), call.params.number('company_id')]
      // The filter runs before the paging, so pages are cut from matching rows only and the total
      // does not count the others.
      const page = pageOf(
        rowsOf(call).filter((row) => fits(row, keyword, companyId)),
        call.params,
      )
      // Rows are written out only for the page that is sent, not for everything that matched.
      return pagedInside(withRows(page, (row) => write(call, row)))
    }),
  )

/**
 * 0 names no clinic and lets every row through.
 */
const isAt = (companyId: number, id: number) => !companyId || companyId === id

/**
 * The order list searches the order number as well as the name; the others search the name alone.
 * Goods and clinics pass through knownFirst, whose sort is stable: rows 1, 2, 3 with 3 known come
 * out as 3, 1, 2. Doctors keep the order of their table, as an order tells nothing here about who
 * gave the treatment.
 */
export const relations = [
  picker(
    '/diary/order_list',
    ({ world, userId }) => hadTreatments(world, userId),
    (order, keyword, companyId) => isAt(companyId, order.offer.seller.id) && (orderNumber(order).includes(keyword) || order.offer.name.includes(keyword)),
    (_call, order) => orderRow(order),
  ),
  picker(
    '/diary/goods_list',
    ({ world, userId }) =>
      knownFirst(
        treatments(world).all.filter(({ is_deleted }) => !is_deleted),
        hadTreatments(world, userId).map(({ offer }) => offer.goods_id),
      ),
    (goods, keyword, companyId) => isAt(companyId, goods.company_id) && goods.name.includes(keyword),
    (call, goods) => {
      // goodsRow calls the field doctors, while this list answers it as doctor, so it is split off
      // here and put back under the other name.
      const { doctors, ...row } = only(
        goodsRow(call, goods),
        'id',
        'name',
        'is_deleted',
        'sku.image_url',
        'doctors.name',
        'company.id',
        'company.name',
        'sale_price',
      )
      return { ...row, doctor: doctors }
    },
  ),
  picker(
    '/diary/company_list',
    ({ world, userId }) =>
      knownFirst(
        clinics(world).all,
        hadTreatments(world, userId).map(({ offer }) => offer.seller.id),
      ),
    ({ id, name }, keyword, companyId) => isAt(companyId, id) && name.includes(keyword),
    (call, clinic) => only(clinicRow(call, clinic), 'id', 'name', 'logo', 'scores', 'city_name'),
  ),
  picker(
    '/diary/doctor_list',
    ({ world }) => doctors(world).all,
    ({ name, company_id }, keyword, companyId) => isAt(companyId, company_id) && name.includes(keyword),
    (call, doctor) => only(doctorRow(call, doctor), 'id', 'name', 'avatar', 'show_reserve_num', 'show_case_num', 'projects.name', 'company.id', 'company.name'),
  ),

  /** The day on which the caller last had this; noughts when nobody knows. */
  get(
    '/diary/experience_time',
    signedIn(({ world, userId, params }) => ok({ time: experienceOf(world, userId, params) })),
  ),
]

/**
 * Tries the orders first, as they carry the day of use, and falls back on what the member wrote in
 * earlier diaries. A doctor matches no order and so goes straight to the diaries; an order that is
 * not found matches no diary either and ends in noughts.
 */
function experienceOf(world: World, userId: number, params: Params<'id' | 'type'>): string {
  const [type, id] = [params.number('type'), params.number('id')]
  // The latest treatment comes first in this list, so find stops at the most recent match. Ids of
  // different kinds can be equal, which is why each comparison also asks for the type.
  const order = hadTreatments(world, userId).find(
    (one) =>
      (type === relation.order && one.id === id) ||
      (type === relation.goods && one.offer.goods_id === id) ||
      (type === relation.clinic && one.offer.seller.id === id),
  )
  if (order) return dateText(order.used_at)
  // Here the newest stands at the end, hence findLast. Only the member's own diaries count,
  // whether approved or not.
  const told = diaries(world)
    .all.filter(({ creator_id }) => creator_id === userId)
    .findLast(
      (diary) =>
        (type === relation.goods && diary.goods_id === id) ||
        (type === relation.clinic && diary.company_id === id) ||
        (type === relation.doctor && diary.doctor_id === id),
    )
  // The operator also catches a diary whose experience_time was left empty, which ?? would let
  // through.
  return told?.experience_time || '0000-00-00'
}
