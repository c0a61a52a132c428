/*
 * Checks the platform's campaigns through the endpoints: group buy details, posters, invitations
 * and the footmarks of guests. Each test starts its own server and moves its clock with
 * server.pass, so neither time nor data leaks into the next one. The numbers of campaigns and
 * people refer to the server's sample data.
 */
import { expect, test } from 'vitest'
import { accountOf } from '../../records/accounts'
import { testServer } from '../../testing'

const detail = { goods_name: '四人团 水光注射 2ml 单次', scope: 4, hosp_price: '528.00' }

test('a group buy is open until its end, once for everybody', async () => {
  const server = testServer()
  // Without as, the request comes from a guest.
  const seen = async (as?: number) => (await server.get('/groupons/detail', { groupon_id: 403 }, as)).data
  expect(await seen()).toMatchObject({ ...detail, status: 1, if_buy: 0, btn_show: '发起拼团', expire_time: 4500 * 60 })
  expect(await seen(15)).toMatchObject({ status: 1, if_buy: 1, btn_show: '已参团' })
  // Time passes in milliseconds while expire_time is in seconds. With 500 ms left the answer is
  // still 1, so a started second counts as whole, and 0 appears only when the campaign has ended.
  server.pass(4500 * 60_000 - 500)
  expect((await seen()).expire_time).toBe(1)
  server.pass(500)
  expect(await seen()).toMatchObject({ status: 0, btn_show: '已结束', expire_time: 0 })
})

// One case for each type that the poster endpoint knows. The image is read as text, so the name of
// the goods can be searched in it.
test.each([
  [{ type: 'groupons', groupon_id: 403 }, '四人团 水光注射'],
  [{ type: 'groups', groupon_id: 201 }, '皮秒祛斑'],
  [{ type: 'seckills', groupon_id: 301 }, '深层清洁单次'],
])('the poster of %j invites to it', async (asked, name) => {
  const server = testServer()
  const { data } = await server.get('/marketings/share_img', asked)
  expect(await (await server.fetch(`/image/${data.file}`)).text()).toContain(name)
})

test('a poster leads into the group of the person who paid, and only into one that there is', async () => {
  const server = testServer()
  // user_id is left out of the query when nobody is given.
  const file = async (user_id?: number) =>
    (await server.get('/marketings/share_img', { type: 'groupons', groupon_id: 403, ...(user_id && { user_id }) })).data.file
  const plain = await file()
  // Files are compared by name: person 15 is in a group and gets another poster, while person 1 is
  // in none and gets the same file as a request without a person.
  expect(await file(15)).not.toBe(plain)
  expect(await file(1)).toBe(plain)
  // 201 belongs to a clinic, so asking for it as a platform campaign is refused.
  expect(await server.get('/marketings/share_img', { type: 'groupons', groupon_id: 201 })).toMatchObject({ code: 1 })
})

test('a guest who looked at a campaign finds its treatment again after the login', async () => {
  const server = testServer()
  // create_time is in seconds, hence the division by 1000.
  const list = [{ type: 1, object_id: 403, create_time: Date.parse('2026-05-20') / 1000 }]
  await server.post('/save/footmark', { list }, 60)
  const { data } = await server.get('/my/footmark', { type: 1 }, 60)
  // The campaign 403 comes back as treatment 3. The rows arrive in groups, which are flattened
  // before comparing.
  expect(Object.values(data.data).flat()).toMatchObject([{ id: 3 }])
})

test('a friend finds the group of whoever invited, as long as it is open', async () => {
  const server = testServer()
  // as is the friend who looks, user_id the person who invited.
  const invite = async (as?: number, user_id = 15) => (await server.post('/groupons/invite', { groupon_id: 403, user_id }, as)).data
  expect(await invite()).toMatchObject({
    group_id: 5003,
    status: 0,
    if_buy: 0,
    btn_show: '立即参团',
    groupon_end_time: 779 * 60,
    groupon_member: [15, 51].map((id) => ({ name: accountOf(server.world, id)?.name })),
  })
  // Person 51 is already a member, so the same open group offers no joining.
  expect(await invite(51)).toMatchObject({ status: 0, if_buy: 1, btn_show: '已参团' })
  expect(await invite(1, 1)).toBeNull()
  // The group closes after 779 minutes, long before the 4500 of its campaign.
  server.pass(779 * 60_000)
  expect(await invite()).toMatchObject({ status: 2, btn_show: '已结束', groupon_end_time: 0 })
})
