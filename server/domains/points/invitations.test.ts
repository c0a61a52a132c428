/*
 * Follows an invited friend from registration to a first visit and checks what the inviter sees at
 * each stage. Rewards are first pending (`total_init_integral`) and then credited, when they move
 * into `total_integral`. The steps build on one another, so their order and the time passed
 * between them matter. Every test gets a new server from `beforeEach`.
 */
import { beforeEach, expect, it } from 'vitest'
import { treatmentOrders } from '../../records/goods-orders'
import { clinicOffers } from '../../records/offers'
import { takePayment, use } from '../../records/orders'
import { accountOfMobile } from '../../records/accounts'
import { testServer, type TestServer } from '../../testing'

const inviter = 2
const mobile = '13600136018'
const day = 24 * 60 * 60 * 1000

let server: TestServer
beforeEach(() => {
  server = testServer()
})

const summary = async () => (await server.get('/myinvite/config', {}, inviter)).data
const friends = async (type: number) => (await server.get('/myinvite/userlist', { type }, inviter)).data.data

it('brings the inviter something for the login, and more a week after the first visit', async () => {
  const before = await summary()
  const verify_code = await server.codeFor(mobile)
  // A wrong code must not use up the right one, which the next line sends.
  expect((await server.post('/myinvite/register', { user_code: before.user_code, mobile, verify_code: '00000' })).code).not.toBe(0)
  expect((await server.post('/myinvite/register', { user_code: before.user_code, mobile, verify_code })).code).toBe(0)
  const friend = accountOfMobile(server.world, mobile)!
  // The new friend stands first, before the two that the inviter has from the start.
  expect(await friends(1)).toMatchObject([{ user_id: friend.id }, {}, {}])
  expect(await friends(3)).toMatchObject([{ user_id: friend.id, user_init_integral_sum: 50 }])
  expect(await summary()).toMatchObject({ today_invite: 1, total_init_integral: 50, total_integral: before.total_integral })

  // Registering doesn't log the friend in. The first login does, and it turns the pending 50 into
  // credited ones.
  const { cache_key } = await server.post('/v1/verify-code/sms', { phone: mobile })
  expect((await server.post('/v1/login', { cache_key, verify_code: server.smsCode() })).code).toBe(0)
  expect(await summary()).toMatchObject({ total_init_integral: 0, total_integral: before.total_integral + 50 })

  const order = treatmentOrders.place(server.world, { user_id: friend.id, offer: clinicOffers(server.world, 1)[0]!, phone: mobile })
  takePayment(server.world, order)
  server.pass(10_000)
  // Paying alone makes the 200 appear as pending; they are credited only after the visit.
  expect((await summary()).total_init_integral).toBe(200)
  use(server.world, order)
  // Six days after the visit nothing has moved yet. One more day makes the week full, and the 200
  // join the 50 to make 250.
  server.pass(6 * day)
  expect((await summary()).total_integral).toBe(before.total_integral + 50)
  server.pass(day)
  expect(await summary()).toMatchObject({ total_init_integral: 0, total_integral: before.total_integral + 250 })
  expect((await server.get('/myinvite/userinvitelist', { user_id: friend.id }, inviter)).data).toMatchObject({
    sum: 250,
    data: [{ integral: 200 }, { integral: 50 }],
  })
  // Member 1 didn't invite this friend and must not see the rewards.
  expect((await server.get('/myinvite/userinvitelist', { user_id: friend.id }, 1)).code).not.toBe(0)
})

it('makes nobody a friend who has an account already', async () => {
  const { user_code } = await summary()
  const verify_code = await server.codeFor('13800138020')
  // The refusal comes before the code is looked at, so the same code still works for the next
  // request.
  expect((await server.post('/myinvite/register', { user_code, mobile: '13800138020', verify_code })).message).toBe('该手机号已经注册')
  expect((await server.post('/myinvite/inviteregister', { user_code, mobile: '13800138020', verify_code })).data.access_token).toBeTruthy()
  // Still the two from the start: logging in through an invitation page makes no friend of an
  // existing member.
  expect(await friends(1)).toHaveLength(2)
})
