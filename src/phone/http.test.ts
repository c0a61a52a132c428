/*
 * Checks the form encoding and that uploads and requests report trouble in their reply instead of
 * throwing. `fetch` is replaced by a function that each test supplies, and the simulated
 * connection is switched back on after each test, as it is shared state.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { formEncode, send, uploadFile } from './http'
import { simulateConnection } from './simulated/state'

afterEach(() => {
  vi.unstubAllGlobals()
  simulateConnection({ wifi: true, mobileData: true })
})

const answerWith = (answer: () => Promise<Response>) => {
  // The answer is made anew with each call, because the body of a Response can be read only once.
  const fetch = vi.fn<(address: string, init: RequestInit) => Promise<Response>>(answer)
  vi.stubGlobal('fetch', fetch)
  return fetch
}
const file = new File(['picture'], '猫.png', { type: 'image/png' })
const upload = { url: '/api/upload', file, name: 'file', timeout: 60_000 }

test('forms keep lists and records readable, and leave out what is undefined', () => {
  const form = formEncode({ type: [1, 2], goods: [{ id: 3 }], buyer: { name: '小满' }, empty: null, absent: undefined })
  // Plain items get empty brackets, while the record in `goods` gets its row number 0.
  expect(decodeURIComponent(form)).toBe('type[]=1&type[]=2&goods[0][id]=3&buyer[name]=小满&empty=')
})

test('an upload sends the one file and gives back the text as it came', async () => {
  const fetch = answerWith(async () => new Response('{"pathfile":"a/1.png"}'))
  expect(await uploadFile(upload)).toEqual({ statusCode: 200, data: '{"pathfile":"a/1.png"}', errMsg: 'uploadFile:ok' })
  const form = fetch.mock.calls[0]![1].body as FormData
  expect([...form.keys()]).toEqual(['file'])
  expect((form.get('file') as File).name).toBe('猫.png')
})

test.each([
  ['no connection', new TypeError('failed'), 'fail'],
  ['too slow', new DOMException('late', 'TimeoutError'), 'fail timeout'],
])('%s: nothing throws, and there is no status', async (_, reason, text) => {
  answerWith(async () => {
    throw reason
  })
  expect(await uploadFile(upload)).toEqual({ data: '', errMsg: `uploadFile:${text}` })
  expect(await send({ url: '/api/user', method: 'GET', header: {}, data: {}, timeout: 1 })).toMatchObject({ errMsg: `request:${text}` })
})

test('without Wi-Fi and mobile data nothing is sent', async () => {
  const fetch = answerWith(async () => new Response('{}'))
  simulateConnection({ wifi: false, mobileData: false })
  // The answer would have been a success, so the absent status shows that the call ended before
  // `fetch`.
  expect((await uploadFile(upload)).statusCode).toBeUndefined()
  expect(fetch).not.toHaveBeenCalled()
})
