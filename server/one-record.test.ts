/*
 * Checks that replies which show the same figure agree on it, both before and after calls that
 * change it. `look` asks for the places in `figures`, compares them and keeps one number under
 * each name; `changes` run between two such looks. The last step compares the looks, so a new
 * figure needs a change that moves it, or its name in the list of those that stay.
 */
import { expect, it } from 'vitest'
import { testServer } from './testing'

/** A call, and where its reply tells the figure. "1" finds a row by its id. */
type Place = [call: string, field: string]

/** Each figure, with the places where the app shows it. */
const figures: Record<string, Place[]> = {
  'cases of a clinic': [
    ['GET /company/info?id=1', 'data.show_case_num'],
    ['POST /company/list?limit=100', 'data.1.show_case_num'],
    ['GET /diary/diary_list/1', 'data.total'],
  ],
  'a followed clinic': [
    ['GET /company/info?id=1', 'data.is_follow'],
    ['POST /article/getInfo?articles_id=9', 'data.company.follow_state'],
  ],
  'a followed doctor': [
    ['GET /doctor/index?id=9', 'data.foucs'],
    ['POST /article/getInfo?articles_id=4', 'data.doctor.follow_state'],
  ],
  'likes of an article': [
    ['POST /article/getInfo?articles_id=1', 'data.like_num'],
    ['POST /article/getList?limit=100', 'data.data.1.like_num'],
    ['POST /search?type=2&limit=100', 'data.data.1.like_num'],
  ],
  'comments on an article': [
    ['POST /article/getInfo?articles_id=1', 'data.commentw'],
    ['POST /article/getList?limit=100', 'data.data.1.comment_num'],
  ],
  'likes of a diary': [
    ['GET /diary/info/1', 'data.like_num'],
    ['GET /diary/user_diary_list/tourist?user_id=1&limit=100', 'data.data.1.like_num'],
  ],
  'a favourite': [['GET /get_goods_info?goods_id=1', 'data.favorite']],
  'whom a member follows': [
    ['GET /my/index', 'data.follow_num'],
    ['GET /homepage/index?user_id=1', 'data.follow_num'],
    ['POST /search?type=8&limit=100', 'data.data.1.follow_num'],
  ],
  fans: [
    ['GET /my/index', 'data.fans_num'],
    ['GET /homepage/index?user_id=1', 'data.fans_num'],
    ['GET /user/fanslists?type=0', 'data.total'],
  ],
  'unpaid orders': [
    ['GET /my/index', 'data.unpaid'],
    ['GET /lifebeauty/lborderlist?type=1', 'data.total'],
  ],
  Dewbit: [
    ['GET /myinvite/taskcenter', 'data.total_integral'],
    ['GET /mall/integraldetail', 'data.total_integral'],
    ['GET /mall/config', 'data.total'],
    ['GET /myinvite/config', 'data.total_integral'],
  ],
  coupons: [
    ['GET /coupon/listforuser?prepare=1', 'data.platform.0.count'],
    ['GET /coupon/listforuser?platform=1', 'data.total'],
  ],
}

/**
 * These run in this order, as member 1. Their ids match those in `figures`: doctor 9 is followed
 * here and looked up there.
 */
const changes = [
  'GET /user/follow?type=1&id=1',
  'GET /user/follow?type=2&id=9',
  'POST /articleLike?article_id=1',
  'POST /article/comment?article_id=1&content=谢谢分享',
  'POST /diary/diary_like_submit?diary_id=1',
  'GET /save_goods_favorite?goods_id=1',
  'POST /order_add?goods_id[0][id]=1&goods_id[0][sku]=1001&user_phone=13800138001',
  'POST /coupon/draw?coupon_id=5',
  'POST /myinvite/signin',
]

/**
 * Walks a dotted path through a reply. A step that leads nowhere gives undefined, and so do the
 * steps after it.
 */
const read = (reply: unknown, field: string): unknown =>
  field.split('.').reduce<unknown>((found, name) => {
    // In a list a number means an id before it means a position: `data.1.like_num` takes the row
    // whose id is 1, wherever it stands.
    const row = Array.isArray(found) && (found as { id?: number }[]).find(({ id }) => id === Number(name))
    // Without such a row the name is an ordinary key, so `0` takes the first element of a list in
    // which nothing has id 0.
    return row || (found as Record<string, unknown> | undefined)?.[name]
  }, reply)

it('tells a figure the same everywhere, before and after it changed', async () => {
  // One server for the whole test, since both looks and the changes must meet the same world.
  // Member 1 signs in because `/my/index` names nobody, while other places ask for `user_id=1`.
  const app = testServer()
  const headers = { Authorization: `Bearer ${app.signIn(1)}` }
  // Fields can stay in the address even for a POST: `readFields` takes the query for any method,
  // and an empty body adds nothing.
  const send = async (call: string): Promise<unknown> => {
    const [method = '', path = ''] = call.split(' ')
    return (await app.fetch(`/api${path}`, { method, headers })).json()
  }
  async function look() {
    const told: Record<string, number> = {}
    for (const [name, places] of Object.entries(figures)) {
      // `Number` makes "3" equal to 3 and true equal to 1, as replies may write a figure
      // differently.
      const [first = NaN, ...others] = await Promise.all(places.map(async ([call, field]) => Number(read(await send(call), field))))
      // A figure with a single place has no others, so this passes and just its change is tested.
      expect(others, name).toEqual(others.map(() => first))
      // Places that all lack their field would agree on NaN, so agreement alone is not enough.
      expect(first, name).not.toBeNaN()
      told[name] = first
    }
    return told
  }

  const before = await look()
  // A refusal may carry its code under either marker; 0 and a missing marker both count as
  // success.
  const isRefused = (reply: unknown) => !!read(reply, 'code') || !!read(reply, 'status_code')
  for (const change of changes) expect(isRefused(await send(change)), change).toBe(false)
  // Comments are read before they show
  app.pass(2000)
  const after = await look()
  // None of the changes adds a case or a fan, so those two must stay equal and all the rest must
  // differ. The names come in the order of `figures`.
  expect(Object.keys(after).filter((name) => after[name] === before[name])).toEqual(['cases of a clinic', 'fans'])
})
