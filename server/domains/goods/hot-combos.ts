/*
 * Picks up to five treatments for a clinic's page, at most one per clinic. The given clinic comes
 * first whatever its sales, then others of the same city in the order of the records.
 */
import type { GoodsBrief } from '@/api/types/goods'
import { clinics, type Clinic } from '../../records/clinics'
import type { Reader } from '../../records/reader'
import { goodsRow, isOnSale, soldOf, treatmentsOf } from '../../records/treatments'
import { only } from '../../records/only'

const comboCount = 5

/** What sells best at the clinic, and then at each of the others in its city. */
export function hotCombos(reader: Reader, clinic: Clinic): GoodsBrief[] {
  const { world } = reader
  const others = clinics(world).all.filter(({ id, city_id }) => id !== clinic.id && city_id === clinic.city_id)
  return [clinic, ...others]
    .flatMap(({ id }) => {
      // A clinic with nothing on sale yields an empty list, which flatMap removes, so it does not
      // use up one of the five places.
      const goods = treatmentsOf(world, id).filter((treatment) => isOnSale(world, treatment))
      return goods.toSorted((one, other) => soldOf(other) - soldOf(one)).slice(0, 1)
    })
    .slice(0, comboCount)
    .map((treatment) => only(goodsRow(reader, treatment), 'id', 'image_url', 'name', 'sale_price', 'sale_num', 'company.name', 'company.distance'))
}
