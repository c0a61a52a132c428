/*
 * Checks the clinic's page and the applications to join through the endpoints of a test server.
 * Each test starts with a fresh server, so follows, drawn coupons and applications do not reach
 * the next one. The cases lean on seeded records, such as clinics 1 and 17.
 */
import { beforeEach, expect, it } from 'vitest'
import { path } from '@/api/path'
import { testServer, type TestServer } from '../../testing'
import { applications } from './applications'

let app: TestServer
beforeEach(() => {
  app = testServer()
})
/**
 * Without `as` the page is read by nobody in particular; `place` adds coordinates to the query.
 */
const info = async (id: number, as?: number, place = {}) => (await app.get('/company/info', { id, ...place }, as)).data

it('tells of a clinic what the same person did elsewhere', async () => {
  const guest = await info(1, 2)
  expect(guest.is_follow).toBe(0)
  // Needs a seeded coupon that user 2 can still draw: its get_status is 1 now and 0 once it is
  // drawn.
  const coupon = guest.activity_offers.data.find(({ get_status }) => get_status === 1)!
  await app.get('/user/follow', { type: 1, id: 1 }, 2)
  await app.post('/coupon/draw', { coupon_id: coupon.coupon_id }, 2)

  const mine = await info(1, 2)
  expect(mine.is_follow).toBe(1)
  expect(mine.activity_offers.data.find(({ coupon_id }) => coupon_id === coupon.coupon_id)?.get_status).toBe(0)
  // The follow belongs to user 2, so the same page read without a user still says 0.
  expect((await info(1)).is_follow).toBe(0)

  // Nothing was sent to the footmarks: reading the page above has left this one by itself.
  const { data } = await app.get('/my/footmark', { type: 3 }, 2)
  expect(JSON.stringify(data)).toContain(mine.name)
})

it('shows nothing for sale at a clinic that is only listed', async () => {
  const listed = await info(17)
  // The clinic is found and answered with empty lists, unlike the unknown id below, which is
  // refused. A missing sale is undefined in clinicInfo and arrives as null.
  expect([listed.gallery, listed.doctors, listed.goods, listed.activity_offers.data, listed.seckill]).toEqual([[], [], [], [], null])
  expect((await app.get('/company/info', { id: 999 })).code).toBe(1)
})

it.each([
  [{ lat: 24.4798, lng: 118.1 }, /^[\d.]+(m|km)$/, /^\d+分钟$/],
  [{ lat: 26.07, lng: 119.3 }, /^[\d.]+km$/, null],
  [{}, null, null],
])('tells the way from %o', async (place, distance, time) => {
  const clinic = await info(1, undefined, place)
  // A null stays null and is compared exactly, while a pattern becomes a matcher that toEqual
  // applies to the text.
  const matching = (words: RegExp | null) => words && (expect.stringMatching(words) as string)
  expect([clinic.distance, clinic.distance_time]).toEqual([matching(distance), matching(time)])
})

it('names flash-sale goods so that their page finds them', async () => {
  const { seckill } = await info(1)
  expect(seckill?.expire_time).toBeGreaterThan(0)
  // The goods_id is that of the entry in the sale, which is what this path takes. Were there no
  // sale, the loop would check nothing, but the line above would have failed already.
  for (const { goods_id } of seckill?.goods ?? []) expect((await app.get(path('/seckills/goods/:id', goods_id))).code).toBe(0)
})

const application = {
  settle_name: '周青',
  settle_mobile: '13900000001',
  company_nature: 1,
  company_name: '厦门新叶医疗美容诊所',
  company_logo: 'upload/logo.png',
  company_province: '350000',
  company_city: '350200',
  company_area: '350203',
  company_address: '莲屿南路 9 号',
  company_idcard: ['upload/front.png', 'upload/back.png'],
  company_license: 'upload/licence.png',
}

it('keeps a corrected application beside the first one, and none that is incomplete', async () => {
  expect(await app.post('/company/settle_in', { ...application, company_idcard: ['upload/front.png'] })).toMatchObject({
    code: 1,
    message: '请上传身份证正反面照片',
  })
  // Each refused send differs from the complete one in a single field, so the message shows which
  // check caught it.
  expect(await app.post('/company/settle_in', { ...application, company_license: '' })).toMatchObject({ code: 1, message: '请把资料填写完整' })
  expect(applications(app.world)).toEqual([])

  const corrected = { ...application, company_address: '莲屿南路 9 号 2 楼' }
  for (const sent of [application, corrected]) expect((await app.post('/company/settle_in', sent)).code).toBe(0)
  // Both are kept, in the order in which they were sent.
  expect(applications(app.world)).toEqual([application, corrected])
})
