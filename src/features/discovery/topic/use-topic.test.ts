/*
 * Drives `useTopic` with a mocked request and compares the queries it sends, then lets the request
 * fail to see the choice taken back. Real storage supplies the city, since the first choice is
 * made from `currentCity()`.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { toast } from '@/runtime/feedback'
import { storeLocation } from '@/shared/location/record'
import { useTopic } from './use-topic'

const { topicInfo, setTitle } = vi.hoisted(() => ({ topicInfo: vi.fn(), setTitle: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ query: { id: '7' }, setTitle }) }))
vi.mock('@/api/home', () => ({ topicInfo }))

// The city must be stored before a test calls `useTopic`. Resetting the mock also drops the calls
// and the failing reply of the test before.
beforeEach(() => {
  localStorage.clear()
  storeLocation({ code: 350200, name: '厦门市' })
  topicInfo.mockReset().mockResolvedValue({ data: { code: 0, data: { topic_info: [{ type: 'info', title: '养肤周' }] } } })
})

it('turns each order over with the next tap, and begins anew with another city', async () => {
  const { turnSales, turnPrice, changeCity, choice } = useTopic()
  for (const tap of [turnSales, turnSales, turnSales, turnPrice, turnPrice]) await tap()
  await changeCity({ code: 110100, name: '北京市' })
  // The first load has no order. Three sales taps then give 2, 1, 2, and two price taps 4, 3. The
  // new city comes without `sort`, because `changeCity` passes on the city alone.
  const ofXiamen = [undefined, 2, 1, 2, 4, 3].map((sort) => ({ id: '7', city_id: 350200, ...(sort && { sort }) }))
  expect(topicInfo.mock.calls.map(([query]) => query as unknown)).toEqual([...ofXiamen, { id: '7', city_id: 110100 }])
  expect(choice.value.city.name).toBe('北京市')
  expect(setTitle).toHaveBeenLastCalledWith('养肤周')
})

it('names no city and no order that it could not get', async () => {
  const { blocks, choice, turnPrice, changeCity } = useTopic()
  // The first load has to be in before the request starts to fail, or there would be no block to
  // keep.
  await vi.waitFor(() => expect(blocks.value).toHaveLength(1))
  topicInfo.mockRejectedValue(new Error('offline'))
  await turnPrice()
  await changeCity({ code: 110100, name: '北京市' })
  expect([choice.value, blocks.value.length]).toEqual([{ city: { code: 350200, name: '厦门市' } }, 1])
  expect(toast.value?.title).toBeTruthy()
})
