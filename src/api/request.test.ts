import { beforeEach, expect, it, vi } from 'vitest'
import { apiBaseOf, webBaseOf } from './environment'
import { onSessionLost, request } from './request'

const answer = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status })
const fetched = vi.fn<typeof fetch>()
const lastCall = () => {
  const [address, init] = fetched.mock.lastCall!
  const url = new URL(String(address))
  return { path: url.pathname, query: Object.fromEntries(url.searchParams), headers: init!.headers as Record<string, string>, body: init!.body }
}

beforeEach(() => {
  localStorage.clear()
  fetched.mockReset().mockImplementation(async () => answer({ code: 0 }))
  vi.stubGlobal('fetch', fetched)
  onSessionLost(() => {})
})

it.each([
  ['nothing stored', undefined, {}, '350200'],
  ['all cities stored', { code: 0 }, {}, '350200'],
  ['an empty code stored', { code: '' }, {}, '350200'],
  ['another city stored', { code: 350100 }, {}, '350100'],
  ['a city asked for', { code: 350100 }, { city_id: 440300 }, '440300'],
  ['all cities asked for', { code: 350100 }, { city_id: 0 }, '0'],
  ['no city asked for on purpose', { code: 350100 }, { city_id: '' }, ''],
])('with %s sends the right city', async (_, location, data, city) => {
  if (location) localStorage.setItem('currentLocation', JSON.stringify(location))
  await request({ url: '/index/ads', data })
  expect(lastCall().query.city_id).toBe(city)
})

it('adds the common parameters, and leaves the record of the caller as it is', async () => {
  const query = { page: 1, channel: 'other' }
  await request({ url: '/get_goods_list', data: query })
  expect(lastCall().query).toMatchObject({ page: '1', city_id: '350200', channel: 'xiaomi' })
  expect(query).toEqual({ page: 1, channel: 'other' })
})

it("sends a guest's record as a form and a member's as JSON with the bearer token", async () => {
  const data = { mobile: '13800138001', list: [{ type: 1 }] }
  await request({ url: '/save', method: 'POST', data: { ...data } })
  expect(lastCall().headers).toEqual({ 'Content-Type': 'application/x-www-form-urlencoded' })
  expect(decodeURIComponent(String(lastCall().body))).toContain('mobile=13800138001&list[0][type]=1')

  localStorage.setItem('_token', JSON.stringify({ access_token: 'abc' }))
  await request({ url: '/save', method: 'POST', data: { ...data } })
  expect(lastCall().headers).toMatchObject({ Authorization: 'Bearer abc', 'Content-Type': 'application/json' })
  expect(JSON.parse(String(lastCall().body))).toMatchObject(data)
})

it('learns the device id with the first call and sends it from the second on', async () => {
  await request({ url: '/config' })
  expect(lastCall().query.uniqueValue).toBeUndefined()
  await vi.waitFor(() => expect(localStorage.getItem('uniqueValue')).toBeTruthy())
  await request({ url: '/config' })
  expect(lastCall().query.uniqueValue).toBe(JSON.parse(localStorage.getItem('uniqueValue')!))
})

it.each([
  [200, { status_code: 401 }, 'resolves', true],
  [200, { status_code: '401' }, 'resolves', true],
  [401, { status_code: 401 }, 'rejects', true],
  [500, { message: 'x' }, 'rejects', false],
  [201, { code: 0 }, 'rejects', false],
  [200, { code: 1 }, 'resolves', false],
  [200, { code: 401 }, 'resolves', false],
  [200, '<title>欢迎使用免费上网</title>', 'rejects', false],
  [200, null, 'rejects', false],
])('with HTTP %i and body %j %s; session lost: %s', async (status, body, outcome, lost) => {
  const sessionLost = vi.fn()
  onSessionLost(sessionLost)
  fetched.mockResolvedValue(answer(body, status))
  const settled = await request({ url: '/user' }).then(
    () => 'resolves',
    (reply) => (reply.statusCode === status ? 'rejects' : reply),
  )
  expect(settled).toBe(outcome)
  expect(sessionLost).toHaveBeenCalledTimes(lost ? 1 : 0)
})

it('a late refusal of an earlier session says nothing about whoever has logged in since', async () => {
  const sessionLost = vi.fn()
  onSessionLost(sessionLost)
  const logIn = (access_token: string) => localStorage.setItem('_token', JSON.stringify({ access_token }))
  logIn('former')
  fetched.mockImplementation(async () => {
    logIn('present')
    return answer({ status_code: 401 })
  })
  await request({ url: '/user' })
  expect(sessionLost).not.toHaveBeenCalled()
})

it('rejects with a reply without status when nothing came back', async () => {
  fetched.mockRejectedValue(new TypeError('Failed to fetch'))
  await expect(request({ url: '/user' })).rejects.toEqual({ data: undefined, header: {}, errMsg: 'request:fail' })
})

it.each([
  ['formal', 'api.example.com', 'https://api.example.com/api', 'https://api.example.com'],
  ['maint', 'api.example.com', 'http://api.example.com/api', 'https://api.example.com'],
  ['duck', 'api.example.com', 'http://api.example.com/api', ''],
  ['formal', undefined, 'http://localhost:5173/api', 'http://localhost:5173'],
  ['elsewhere', 'api.example.com', '', ''],
])('environment %s with host %s has its bases', (key, host, api, web) => {
  expect(apiBaseOf(key, host, 'http://localhost:5173')).toBe(api)
  expect(webBaseOf(key, host, 'http://localhost:5173')).toBe(web)
})
