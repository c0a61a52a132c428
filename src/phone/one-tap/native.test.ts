/*
 * Runs `overPlugin` over made-up Android and iOS plugins and checks that both lead to the same
 * kinds of result. Each plugin is built around one reply and calls back at once, so everything has
 * been heard by the time `open` returns. The method names matter, since `getPhoneInfo` decides
 * which adapter is used.
 */
import { expect, test, vi } from 'vitest'
import { overPlugin } from './native'
import type { OneTapResult } from './one-tap'
import type { AndroidPlugin, IosPlugin } from './plugin'

const listeners = () => {
  const results: OneTapResult[] = []
  return { results, onWidget: vi.fn(), onOpen: vi.fn(), onResult: (result: OneTapResult) => void results.push(result) }
}

const android = (reply: { code: number; result?: string }): AndroidPlugin => ({
  init: (_, ready) => ready(),
  getPhoneInfo: (answer) => answer(reply),
  setAuthThemeConfig: (_, tapped) => tapped({ result: 'customView_one' }),
  openLoginAuth: (_, opened, answer) => {
    opened({ code: 1000 })
    answer(reply)
  },
  finishAuthActivity: vi.fn(),
})

/**
 * The reply's type is taken from the plugin's own callback, so it follows when that type changes.
 */
const ios = (reply: Parameters<Parameters<IosPlugin['quickAuthLoginWithConfigure']>[2]>[0]): IosPlugin => ({
  init: (_, ready) => ready(),
  // The login row has no code, and 0 stands in for it here.
  preGetPhonenumber: (answer) => answer({ code: reply.code ?? 0 }),
  setCustomInterface: (tapped) => tapped({ widgetId: 'customView_one' }),
  quickAuthLoginWithConfigure: (_, opened, answer) => {
    // Null means opened. A successful login reply leaves `errorCode` out altogether, and the
    // adapter accepts both.
    opened({ errorCode: null })
    answer(reply)
  },
  finishAuthControllerCompletion: vi.fn(),
})

test.each([
  ['Android, logged in', android({ code: 1000, result: '{"token":"abc"}' }), { kind: 'token', token: 'abc' }],
  ['Android, unreadable result', android({ code: 1000, result: 'oops' }), { kind: 'failed' }],
  ['Android, closed', android({ code: 1011 }), { kind: 'closed' }],
  ['Android, anything else', android({ code: 1003 }), { kind: 'failed' }],
  ['iOS, logged in', ios({ data: { token: 'abc' } }), { kind: 'token', token: 'abc' }],
  ['iOS, closed', ios({ code: 1011, errorCode: 1 }), { kind: 'closed' }],
  ['iOS, anything else', ios({ code: 1003, errorCode: 1 }), { kind: 'failed' }],
])('%s', (_, plugin, expected) => {
  const heard = listeners()
  overPlugin(plugin).open(heard)
  // Comparing the whole list also proves that the result came exactly once.
  expect(heard.results).toEqual([expected])
  expect(heard.onOpen).toHaveBeenCalledWith(true)
  expect(heard.onWidget).toHaveBeenCalledWith('customView_one')
  // Only on iOS a result closes the screen by itself.
  if ('finishAuthActivity' in plugin) expect(plugin.finishAuthActivity).not.toHaveBeenCalled()
  else expect(plugin.finishAuthControllerCompletion).toHaveBeenCalledTimes(1)
})

test.each([
  [android({ code: 1022 }), true],
  [android({ code: 1000 }), false],
  [ios({ code: 1000 }), true],
  [ios({ code: 1022 }), false],
])('each system has its own code for a number that was read', async (plugin, ready) => {
  // The same two codes swap their meaning between the systems, so mixing up the code tables would
  // fail here.
  expect(await overPlugin(plugin).prefetch()).toBe(ready)
})
