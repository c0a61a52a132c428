/*
 * Tests the review endpoint through a test server that is set up before each test. The first table
 * files a review, follows it into the order list and tries a second one; the other table spoils
 * one thing in a good request at a time and expects code 1.
 */
import { beforeEach, expect, it } from 'vitest'
import { testServer, type TestServer } from '../../testing'

const buyer = 1
const stranger = 2
/** Of the first member: visited and not yet reviewed, one at a clinic and one in a shop; and one that still waits for the visit. */
const [atClinic, inShop, notYet] = [10007, 10008, 10014]

let app: TestServer
beforeEach(() => {
  app = testServer()
})

const stars = { scores: 5, milieus: 4.5, professions: 5, services: 3, effects: 0.5 }
/**
 * `beside` is spread last, so a case can replace a default, as `effects: 5.5` does with 0.5.
 */
const review = (order_id: number, beside: object = {}, as = buyer) =>
  app.post('/good/appraise/create', { order_id, remark: '约的是两点，两点零五就躺下了。', ...stars, is_anonymous: 0, ...beside }, as)

it.each([
  ['a clinic', atClinic],
  ['a local shop', inShop],
])('takes one review of an order at %s', async (_, order_id) => {
  const form = await app.post('/good/appraise/create', { prepare: 1, order_id }, buyer)
  // Ten entries: four words cover two half stars each, and the last two cover one each, 4 × 2 + 2.
  expect(form.data.effects).toHaveLength(10)
  const filed = await review(order_id, { image_url: ['upload/one.jpg'] })
  expect(filed).toMatchObject({ code: 0, data: { good_id: expect.any(Number) as number } })

  const { data: mine } = await app.get('/lifebeauty/lborderlist', { pagesize: 50 }, buyer)
  // The list shows 0 while a used order still waits for its review.
  expect(mine.data.find(({ id }) => id === order_id)).toMatchObject({ is_comment: 1 })
  expect((await review(order_id)).message).toBe('该订单已评价')
})

it.each([
  ["somebody else's order", inShop, {}, stranger],
  ['an order before the visit', notYet, {}, buyer],
  ['a score that nobody can give', inShop, { effects: 5.5 }, buyer],
  ['no words', inShop, { remark: '  ' }, buyer],
  ['more pictures than five', inShop, { image_url: Array.from({ length: 6 }, () => 'upload/one.jpg') }, buyer],
])('refuses %s', async (_, order_id, beside, as) => {
  expect((await review(order_id, beside, as)).code).toBe(1)
})
