/*
 * Checks `useActivity` against mocked server calls: which city it asks for, when an answer is
 * shared or asked for again, where a tap leads, and which replies keep the picture hidden. The
 * session and the stored location are real, so each test starts from cleared storage and a new
 * Pinia.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { allCities, forgetLocation, storeLocation } from '@/shared/location/record'
import { useSession } from '@/store/session'
import { useActivity } from './use-activity'

const { getGlobalWndow, getActitiveIconData, utm, consult, openLink } = vi.hoisted(() => ({
  getGlobalWndow: vi.fn(),
  getActitiveIconData: vi.fn(),
  utm: vi.fn(),
  consult: vi.fn(),
  openLink: vi.fn(),
}))
vi.mock('@/api/goods', () => ({ getGlobalWndow, getActitiveIconData }))
vi.mock('@/api/user-centre', () => ({ utm }))
vi.mock('@/shared/chat/open-chat', () => ({ chatWith: { service: 0 }, consult }))
vi.mock('@/shared/links/open-link', () => ({ openLink }))

const shows = (url: string, is_show: unknown = true) => ({ data: { code: 0, data: { is_show, image: 'ad/gift.png', url, title: '活动' } } })

beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
  // Somebody else each time: what was answered before is not for them
  useSession().access_token = crypto.randomUUID()
  // Comes before the answers below, as it would wipe them too. `utm` needs a promise, because the
  // code under test calls `catch` on its result.
  vi.resetAllMocks()
  utm.mockResolvedValue({})
  getGlobalWndow.mockResolvedValue(shows('/pages/notice/chat?id=1'))
  getActitiveIconData.mockResolvedValue(shows('https://example.com/a'))
})

it('asks for the stored city, also when that is all cities', async () => {
  forgetLocation()
  useActivity(false)
  // Without a stored place `city_id` is undefined, which this matcher treats like a missing key.
  expect(getGlobalWndow).toHaveBeenLastCalledWith({})
  storeLocation(allCities)
  useActivity(true)
  // The code for all cities is 0, so a check for truthiness on the way would lose it.
  expect(getActitiveIconData).toHaveBeenLastCalledWith({ city_id: 0 })
})

it('asks once for pages that follow each other, and again after a failure', async () => {
  getGlobalWndow.mockRejectedValueOnce(new Error('offline'))
  const first = useActivity(false)
  // Lets the rejection arrive first: `retry` does nothing until the load has failed, and the
  // shared answer is dropped only then.
  await new Promise((resolve) => setTimeout(resolve))
  first.retry()
  // Joins the request that `retry` has just begun, so there are two calls in all: the failed one
  // and the shared one.
  const next = useActivity(false)
  await vi.waitFor(() => expect([first, next].map(({ activity }) => activity.value?.title)).toEqual(['活动', '活动']))
  expect(getGlobalWndow).toHaveBeenCalledTimes(2)
})

it('opens a chat with customer service instead of the page that the link names', async () => {
  const { activity, open } = useActivity(false)
  await vi.waitFor(() => expect(activity.value).toBeDefined())
  // A tap is counted only for somebody who is logged in; without this the chat would open but
  // `utm` would stay uncalled.
  useSession().hasLogin = true
  await open()
  expect(consult).toHaveBeenCalledWith(0)
  expect(openLink).not.toHaveBeenCalled()
  expect(utm).toHaveBeenCalledWith(expect.objectContaining({ utm: 'app:click:globalwin:kefu:open' }))
})

it('follows every other link, and stays away once it was closed', async () => {
  const { activity, open, close } = useActivity(true)
  await vi.waitFor(() => expect(activity.value).toBeDefined())
  await open()
  expect(openLink).toHaveBeenCalledWith('https://example.com/a', '活动')
  close()
  expect(activity.value).toBeUndefined()
})

it.each([
  ['the server says so', shows('/a', false)],
  ['the server refuses', { data: { code: 1, data: { is_show: true } } }],
])('stays hidden when %s', async (_, reply) => {
  getGlobalWndow.mockResolvedValue(reply)
  const { activity } = useActivity(false)
  // Waits until the reply has been handled. Checked at once, the value would be undefined for any
  // reply.
  await new Promise((resolve) => setTimeout(resolve))
  expect(activity.value).toBeUndefined()
})
