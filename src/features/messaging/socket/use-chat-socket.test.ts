/*
 * Checks the growing pauses between reconnects, with a fake socket, a fake page and fake timers.
 * Each call of `pauseAfter` opens the current line, lets it live for a while, breaks it, and then
 * counts the time until `openSocket` is called again.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { expect, it, vi } from 'vitest'
import type { SocketEvents } from '@/phone/socket'
import { useChatSocket } from './use-chat-socket'

/**
 * Vitest lifts `vi.mock` above the imports, so what its factories use has to be hoisted too.
 */
const { openSocket, show } = vi.hoisted(() => ({ openSocket: vi.fn(), show: { now: () => {} } }))
vi.mock('@/phone/socket', () => ({ openSocket }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ shown: { value: true } }), onShow: (act: () => void) => (show.now = act), onHide: () => {} }))

it('tries ever more seldom while lines die after their greeting, and soon again once one has held', () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  let line: SocketEvents | undefined
  openSocket.mockImplementation((_url, _timeout, events: SocketEvents) => {
    line = events
    return { send: () => true, close: () => {} }
  })
  const scope = effectScope()
  scope.run(() => useChatSocket({ SocketUrl: () => 'wss://chat' }))

  /** How long it takes until the next line is tried, once this one has died. */
  function pauseAfter(held: number) {
    const { calls } = openSocket.mock
    const before = calls.length
    line!.open()
    line!.text('{"key":"NOTICE"}')
    vi.advanceTimersByTime(held)
    line!.closed()
    let pause = 0
    for (; calls.length === before; pause += 500) vi.advanceTimersByTime(500)
    return pause
  }

  show.now()
  vi.advanceTimersByTime(500)
  // Five short lines walk through the pauses and stay at 5000; the one held for 60 seconds
  // outlasts `steadyTime`, so counting starts over at 1000.
  expect([0, 0, 0, 0, 0, 60_000, 0].map(pauseAfter)).toEqual([1000, 2000, 3000, 5000, 5000, 1000, 2000])
  scope.stop()
  vi.useRealTimers()
})
