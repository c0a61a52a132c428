/*
 * Checks seeded records across several modules: how rows are put together, that worlds stay apart,
 * and how areas are found. The tests share one world and one clock, and the third changes both, so
 * a test added after it finds a renamed treatment and a later time.
 */
import { expect, test } from 'vitest'
import { Params } from '../frame/params'
import { testServer } from '../testing'
import { cityNear, districtsOf, provinces } from './areas'
import { articleRow, articles } from './articles'
import { clinics } from './clinics'
import { clinicRow } from './clinic-rows'
import { doctors } from './doctors'
import { isMarked, toggleMark } from './marks'
import { shopRow, shops } from './shops'
import { goodsRow, treatments } from './treatments'

const { world, pass } = testServer()
/**
 * One coordinate is text and the other a number, so Params has to cope with both.
 */
const reader = { world, userId: 1, params: new Params({ lat: '24.4798', lng: 118.0894 }) }

test('rows tell what stands behind a record', () => {
  const [treatment] = treatments(world).all
  const [clinic] = clinics(world).all
  if (!treatment || !clinic) throw new Error('no content')
  const row = goodsRow(reader, treatment)
  expect(row.sku!.sale_price).toBe(treatment.skus.find(({ is_main }) => is_main)?.sale_price)
  expect(row.company).toMatchObject({ id: clinic.id, name: clinic.name, distance: expect.stringMatching(/^[\d.]+k?m$/) as string })
  // Comparing whole lists also fixes the order of the doctors.
  expect(row.doctors!.map(({ name }) => name)).toEqual(treatment.doctor_ids.map((id) => doctors(world).find(id)!.name))
  // Without a position there is no distance to tell, and the row must say so with an empty text.
  expect(clinicRow({ ...reader, params: new Params({}) }, clinic).distance).toBe('')
})

test('every seeded post and shop can be written out', () => {
  for (const article of articles(world).all) expect(articleRow(reader, article).title).not.toBe('')
  // One has nothing on sale yet
  expect(shops(world).all.filter((shop) => !shopRow(reader, shop).popgoods!.length)).toHaveLength(1)
})

test('a world of its own: changes and ages never leave it', () => {
  // A second server brings a second world, seeded from the same content.
  const other = testServer().world
  const change = treatments(world).find(1)
  if (change) change.name = '改名'
  toggleMark(world, 'follow', 1, 'clinic', 999)
  expect(treatments(other).find(1)?.name).not.toBe('改名')
  expect(isMarked(other, 'follow', 1, 'clinic', 999)).toBe(false)
  const before = articles(world).find(1)?.created_at
  pass(60_000)
  // The time was fixed at seeding. Were it worked out anew at each reading, it would now be 60000
  // later.
  expect(articles(world).find(1)?.created_at).toBe(before)
})

test('finds the city of a position and the districts of a city', () => {
  expect(cityNear({ latitude: 24.46, longitude: 118.1 })).toMatchObject({ code: 350200, name: '厦门市' })
  // A position far from every known city gives nothing, rather than the nearest one.
  expect(cityNear({ latitude: 48.1, longitude: 11.5 })).toBeUndefined()
  const xiamen = provinces.flatMap(({ child = [] }) => child).find(({ code }) => code === 350200)
  // If the city were missing, undefined would fail the check too.
  expect(xiamen && districtsOf(xiamen).map(({ name }) => name)).toContain('思明区')
})
