/*
 * Builds the page of one clinic by gathering what other records hold about it: goods, doctors,
 * coupons, events, the running flash sale and the caller's own marks. The goods are looked up
 * once, and the count, the project names and the coupons all derive from that full list, while the
 * page itself shows only the first few.
 */
import type { Hospital } from '@/api/types/hospital'
import { walkTexts } from '../../records/areas'
import { type Clinic } from '../../records/clinics'
import { visitsOf } from '../../records/clinic-rows'
import { couponRow, couponsFor } from '../../records/coupons'
import { casesOf } from '../../records/diaries'
import { doctorsOf } from '../../records/doctors'
import { doctorRow } from '../../records/doctor-rows'
import { eventRow, eventsOf } from '../../records/events'
import { flashSales } from '../../records/flash-sale'
import { isMarked } from '../../records/marks'
import { cents } from '../../records/money'
import { clinicOffers } from '../../records/offers'
import { projectNames } from '../../records/projects'
import type { Reader } from '../../records/reader'
import { secondsUntil } from '../../records/times'
import { goodsOnSale, goodsRow, soldOf, treatments, type Treatment } from '../../records/treatments'
import type { World } from '../../world'
import { only } from '../../records/only'

/** How many treatments and doctors the clinic's page shows before their own pages. */
const fewGoods = 3
const fewDoctors = 6

/** Pictures with words, drawn for one clinic and one of its treatments. */
const ownAds: Record<number, { logo: string; goods_id: number }[]> = {
  1: [
    { logo: 'clinic-ad/1.png', goods_id: 3 },
    { logo: 'clinic-ad/2.png', goods_id: 1 },
  ],
  3: [{ logo: 'clinic-ad/3.png', goods_id: 18 }],
  4: [{ logo: 'clinic-ad/4.png', goods_id: 25 }],
  5: [{ logo: 'clinic-ad/5.png', goods_id: 32 }],
}

/** Everything that the clinic's own page shows. */
export function clinicInfo(reader: Reader, clinic: Clinic): Hospital {
  const { world, userId, params } = reader
  // Best sellers come first, and this order carries on: the three treatments shown are the most
  // sold, and the project ids are collected in the same order, each once. Projects 5, 2, 5 become
  // 5, 2.
  const goods = goodsOnSale(world)
    .filter(({ company_id }) => company_id === clinic.id)
    .toSorted((one, other) => soldOf(other) - soldOf(one))
  // Kept whole for doctor_count; rows are built only for the first six.
  const doctors = doctorsOf(world, clinic.id)
  // A clinic that has not joined shows no pictures, even if its record has some. The background is
  // the last of these, so it is then an empty string.
  const rooms = clinic.is_join ? clinic.gallery : []
  // Later keys win in this literal: a text from walkTexts would replace a field of the same name
  // copied above it, and the background set here replaces one in the clinic's detail.
  return {
    ...only(clinic, 'id', 'city_id', 'name', 'logo', 'type', 'is_join', 'zizhi_status', 'address', 'latitude', 'longitude', 'desc', 'business_time', 'support'),
    ...only(clinic, 'scores', 'milieus', 'professions', 'service', 'effect'),
    ...walkTexts(params, clinic),
    // Both names are in use
    services: clinic.service,
    effects: clinic.effect,
    is_follow: Number(isMarked(world, 'follow', userId, 'clinic', clinic.id)),
    gallery: rooms,
    shop_sign: [],
    detail: { ...clinic.detail, background: rooms.at(-1) ?? '' },
    project_names: projectNames(world, Array.from(new Set(goods.map(({ project_id }) => project_id))))
      .slice(0, 4)
      .map(({ name }) => name)
      .join('、'),
    show_reserve_num: visitsOf(world, clinic.id),
    visited_count: visitsOf(world, clinic.id),
    show_case_num: casesOf(world, 'company_id', clinic.id),
    goods_count: goods.length,
    doctor_count: doctors.length,
    goods: goods.slice(0, fewGoods).map((treatment) => only(goodsRow(reader, treatment), 'id', 'gallery', 'name', 'sale_price')),
    doctors: doctors.slice(0, fewDoctors).map((doctor) => only(doctorRow(reader, doctor), 'id', 'avatar', 'name', 'is_certify', 'projects')),
    zt_activite: ownAds[clinic.id] ?? [],
    activity_offers: { data: couponsOf(world, goods).map((coupon) => couponRow(world, userId, coupon)) },
    seckill: flashSaleOf(world, clinic),
    activity_company: eventsOf(world, clinic.id).map(eventRow),
  }
}

/** The clinic's own coupons before those that are good everywhere. */
const couponsOf = (world: World, goods: Treatment[]) =>
  couponsFor(goods.flatMap(({ id }) => clinicOffers(world, id))).toSorted(
    (one, other) => Number(Boolean(other.company_id ?? other.company_ids)) - Number(Boolean(one.company_id ?? one.company_ids)),
  )

/** What the running sale has of this clinic; nothing when it has none. */
function flashSaleOf(world: World, clinic: Clinic) {
  const { current } = flashSales(world)
  // The sale mixes entries of several clinics. flatMap sorts them out and reshapes them in one
  // pass: an empty array drops an entry, an array of one keeps it.
  const goods = current.goods.flatMap(({ id, goods_id, name, seckill_price, sale_price }) => {
    const treatment = treatments(world).find(goods_id)
    // An entry whose treatment is not found gives undefined here and is dropped like one of
    // another clinic.
    if (treatment?.company_id !== clinic.id) return []
    // Tenths of the usual price, with at most one decimal. A price of 300 instead of 400 gives
    // 0.75, then 75, then 7.5折; 320 instead of 400 gives 8折, without a trailing zero.
    const rate = Math.round((cents(seckill_price) / cents(sale_price)) * 100) / 10
    // The goods_id sent out is the id of the sale's entry, because the flash-sale page is opened
    // with it. The treatment's own id serves only for the lookup above.
    return [{ goods_id: id, goods_img: treatment.gallery[0] ?? '', goods_name: name, goods_price: seckill_price, goods_rate: `${rate}折` }]
  })
  // Without goods of this clinic the whole block is left undefined, so no countdown appears for a
  // sale in which it has no part.
  return goods.length ? { expire_time: secondsUntil(world, current.ends_at), goods } : undefined
}
