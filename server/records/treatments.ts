import type { GoodsBrief, GoodsEntry } from '@/api/types/goods'
import treatmentSeeds from '../content/treatments.json' with { type: 'json' }
import type { World } from '../world'
import { clinicBrief, clinics } from './clinics'
import { doctorBrief } from './doctors'
import { only } from './only'
import { treatmentPictures } from './pictures'
import type { Reader } from './reader'
import { seeded } from './table'
import { daysAgo } from './times'

/** What a clinic sells; the API calls it goods. */
export interface Treatment {
  id: number
  name: string
  company_id: number
  project_id: number
  doctor_ids: number[]
  skus: Sku[]
  /** Pictures, the main one first. */
  gallery: string[]
  /** Paths; empty for a treatment without one. */
  video: string
  video_img: string
  /** HTML, like the next one. */
  desc: string
  shopping_notice: string
  is_sale: number
  is_deleted: number
  /** Milliseconds. */
  created_at: number
}

export interface Sku {
  id: number
  sku: string
  is_main: number
  /** Yuan with two decimals, like every price. */
  sale_price: string
  market_price: string
  sale_num: number
  /** The deposit `a`; absent when none is taken. */
  reserve_price?: { a: string }
}

/** What clinics took back: people still meet it among their favourites and orders. */
const offShelf = new Set([14, 70, 118])
const deleted = new Set([28, 104])

export const treatments = seeded(treatmentSeeds, ({ days_ago, picture, ...treatment }, world): Treatment => {
  const video = treatment.id % 5 === 1 ? `video/${treatment.id}.mp4` : ''
  return {
    ...treatment,
    gallery: [...treatmentPictures({ ...treatment, picture }), 'place/11.jpg'],
    video,
    video_img: video && `${video}?vframe/jpg/offset/1`,
    is_sale: Number(!offShelf.has(treatment.id)),
    is_deleted: Number(deleted.has(treatment.id)),
    created_at: daysAgo(world, days_ago),
  }
})

export const treatmentsOf = (world: World, clinicId: number) => treatments(world).all.filter(({ company_id }) => company_id === clinicId)

/** Lists only show what can be bought. */
export const isOnSale = (world: World, { is_sale, is_deleted, company_id }: Treatment): boolean =>
  Boolean(is_sale && !is_deleted && clinics(world).find(company_id)?.is_audit)

export const goodsOnSale = (world: World) => treatments(world).all.filter((treatment) => isOnSale(world, treatment))

/** The SKU that cards show and that is sold when nobody chooses. */
export const mainSku = ({ skus }: Treatment): Sku | undefined => skus.find(({ is_main }) => is_main) ?? skus[0]

export const soldOf = ({ skus }: Treatment): number => skus.reduce((sum, { sale_num }) => sum + sale_num, 0)

/** All that lists of treatments may tell. Each gives a part of it. */
export function goodsRow(reader: Reader, treatment: Treatment): GoodsEntry & GoodsBrief {
  const company = clinicBrief(reader, treatment.company_id)
  const main = mainSku(treatment)
  const image_url = treatment.gallery[0] ?? ''
  const sold = soldOf(treatment)
  return {
    id: treatment.id,
    name: treatment.name,
    is_sale: treatment.is_sale,
    is_deleted: treatment.is_deleted,
    image_url,
    gallery: treatment.gallery,
    sku: main && { ...main, image_url },
    sale_price: main?.sale_price ?? '',
    market_price: main?.market_price ?? '',
    sale_num: sold,
    show_reserve_num: sold,
    companys_name: company?.name ?? '',
    company,
    distance: company?.distance ?? '',
    doctors: treatment.doctor_ids.flatMap((id) => doctorBrief(reader, id) ?? []),
  }
}

/** The card that most lists show. */
export const goodsCard = (reader: Reader, treatment: Treatment) =>
  only(
    goodsRow(reader, treatment),
    'id',
    'name',
    'is_sale',
    'is_deleted',
    'company.name',
    'company.is_audit',
    'doctors.name',
    'sku.image_url',
    'sku.sale_price',
    'show_reserve_num',
  )
