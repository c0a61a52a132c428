/*
 * Checks what the API functions put on the wire. `fetch` is replaced by a stub that notes each
 * request in `sent` and answers with code 0, and every test starts from an empty list and the same
 * base address. A table compares whole requests; the tests after it look at single traits such as
 * escaping, timeouts, JSON bodies and logging.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { activityDetail } from './activity'
import { addAnswerCommentData, answerCommentListData, answerDetailData, answerListData, delCommentData, replyCommentData } from './article'
import { myinviteGood } from './app-config'
import { categoryList } from './category'
import { diaryInfo, userDiaryPr } from './diary'
import { getDiaryList } from './goods'
import { marketingCheck, seckillGoods } from './group-buy'
import { getVerifyCode } from './home'
import { hDiaryList } from './hospital-diary'
import { payMini } from './pay'
import { config } from './request'
import { bargainOrders1, getServerInfo } from './user-centre'

/**
 * The stub deletes these from what it notes, so the expectations list only a call's own fields. A
 * `city_id` passed by a test would vanish as well.
 */
const common = ['appVersion', 'channel', 'city_id', 'uniqueValue']

/** The calls that reached the network, without the fields that every call carries. */
let sent: { call: string; data: Record<string, string>; timeout: number }[]
/**
 * Carries the milliseconds from the `AbortSignal.timeout` stub to the `fetch` stub, which works
 * because the signal is made before the request goes out.
 */
let timeout = 0

beforeEach(() => {
  sent = []
  localStorage.clear()
  config.baseUrl = 'https://host.test/api'
  // The signal returned here never aborts, so no real timer runs during a test.
  vi.spyOn(AbortSignal, 'timeout').mockImplementation((milliseconds) => {
    timeout = milliseconds
    return new AbortController().signal
  })
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, { method, body } = {}) => {
    const [url, query] = String(address).split('?')
    // Form fields come from the body if it is text, else from the query; with neither the result
    // is an empty object. All values end up as text, which is why page 2 is expected as `'2'`.
    const fields = Object.fromEntries(new URLSearchParams(typeof body === 'string' ? body : query))
    common.forEach((name) => delete fields[name])
    sent.push({ call: `${method} ${url}`, data: fields, timeout })
    return Response.json({ code: 0 })
  })
})

const api = 'https://host.test/api'
const paging = { page: 2, per_page: 10 }

// Each row holds a function, the expected request and its fields. The calls are wrapped so that
// they run inside the test, after `beforeEach` has set the base address. An id used in the path is
// mostly gone from the fields, but `getDiaryList` and `addAnswerCommentData` still send theirs.
it.each([
  [() => answerListData({ question_id: 12, order_by: 'hot', ...paging }), `GET ${api}/v1/questions/12/answers/hot`, { page: '2', per_page: '10' }],
  [() => answerDetailData({ id: 5 }), `GET ${api}/v1/answers/5`, {}],
  [() => answerCommentListData({ answer_id: 5, order_by: 'new', ...paging }), `GET ${api}/v1/answers/5/comments/new`, { page: '2', per_page: '10' }],
  [() => replyCommentData({ comment_id: 7, order_by: 'new', ...paging }), `GET ${api}/v1/comments/7/replies/new`, { page: '2', per_page: '10' }],
  [() => addAnswerCommentData({ answer_id: 5, content: '好' }), `POST ${api}/v1/answers/5/comment`, { answer_id: '5', content: '好' }],
  [() => delCommentData({ comment_id: 7 }), `DELETE ${api}/v1/comments/7`, {}],
  [() => getDiaryList({ id: 12, page: 1 }), `GET ${api}/diary/diary_list/12`, { id: '12', page: '1' }],
  [() => hDiaryList(12, { page: 1 }), `GET ${api}/diary/diary_list/12`, { page: '1' }],
  [() => userDiaryPr(3, { user_id: 9 }), `GET ${api}/diary/user_diary_pr_list/3`, { user_id: '9' }],
  [() => bargainOrders1(8), `GET ${api}/bargain/orders/8`, {}],
  [() => seckillGoods(25), `GET ${api}/seckills/goods/25`, {}],
  [() => marketingCheck('/marketing/orders/:id', 31), `GET ${api}/marketing/orders/31`, {}],
  // As an event handler they are called with the event
  [() => Reflect.apply(categoryList, undefined, [{ stray: 1 }]), `POST ${api}/category`, {}],
  [() => getVerifyCode({ mobile: '13800138001' }), 'POST https://host.test/laravel-sms/verify-code', { mobile: '13800138001' }],
])('$1', async (run, call, data) => {
  await run()
  // Comparing the whole list also proves that exactly one request went out, with the usual ten
  // seconds.
  expect(sent).toEqual([{ call, data, timeout: 10_000 }])
})

it('keeps an id from outside in its own part of the path', async () => {
  // Awaited one by one, so that the requests are noted in the order of the ids.
  for (const id of ['1/../../user', '1?type=2', '..', '.']) await diaryInfo(id)
  // `slice(4)` cuts off `GET `. Parsing as a URL matters because it resolves dot parts: a plain
  // `..` would climb out of `/info`, and so would `%2E%2E`, which counts as dots too. Hence the
  // percent sign itself is escaped, giving `%252E%252E`.
  expect(sent.map(({ call }) => new URL(call.slice(4)).pathname)).toEqual([
    '/api/diary/info/1%2F..%2F..%2Fuser',
    '/api/diary/info/1%3Ftype%3D2',
    '/api/diary/info/%252E%252E',
    '/api/diary/info/%252E',
  ])
})

it('gives the share poster a minute', async () => {
  await myinviteGood({ id: 1 })
  expect(sent[0]?.timeout).toBe(60_000)
})

// The SMS path hangs off the host and not off `/api`, as the table's row for the same call shows.
it('sends the SMS code without a host when the build has no API host', async () => {
  config.baseUrl = ''
  await getVerifyCode({ mobile: '13800138001' })
  expect(sent[0]?.call).toBe('POST /laravel-sms/verify-code')
})

it('reports the device as JSON, also for a guest', async () => {
  await getServerInfo({ identifier: { oaid: 'a' } })
  // Read from the mock directly, as the stub takes a text body for form fields and would garble
  // JSON.
  const { headers, body } = vi.mocked(fetch).mock.calls[0]![1]!
  expect(headers).toEqual({ 'Content-Type': 'application/json;charset=UTF-8' })
  // A partial match, so further fields in the body do not fail the test.
  expect(JSON.parse(String(body))).toMatchObject({ identifier: { oaid: 'a' } })
})

it('notes a payment order that found no network, and still rejects', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  // Takes the place of the noting stub for this test; `fetch` itself rejects with a `TypeError`
  // when the network fails.
  vi.mocked(fetch).mockRejectedValue(new TypeError())
  await expect(payMini({ order_id: 'secret' })).rejects.toMatchObject({ errMsg: 'request:fail' })
  expect(warn).toHaveBeenCalledOnce()
  // The warning may tell that a payment failed, but must not reveal the order's id.
  expect(JSON.stringify(warn.mock.calls)).not.toContain('secret')
})

it('logs a record as the page gave it', async () => {
  const info = vi.spyOn(console, 'info').mockReturnValue()
  await activityDetail({ id: '4' })
  // The id is still the text `'4'` and no common fields have been mixed in.
  expect(info).toHaveBeenCalledWith('activityDetail', { id: '4' })
})
