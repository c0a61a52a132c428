/*
 * Tests the storage module against a `localStorage` that works, is full or is missing. What could
 * not be written must stay readable from memory, while the failed write still rejects and leaves
 * no older value behind.
 */
import { beforeEach, expect, it, vi } from 'vitest'

let storage: typeof import('./storage')
beforeEach(async () => {
  // Values that were refused live in a map inside the module; a fresh import gives each test an
  // empty one.
  vi.resetModules()
  storage = await import('./storage')
})

it('keeps what a full storage refuses until the app ends, and nothing older comes back then', async () => {
  const kept = new Map<string, string>()
  let full = false
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    removeItem: (key: string) => kept.delete(key),
    setItem(key: string, text: string) {
      if (full) throw new DOMException('full', 'QuotaExceededError')
      kept.set(key, text)
    },
  })
  await storage.setStorage('userInfo', { name: '小满' })
  full = true
  await expect(storage.setStorage('userInfo', { name: '阿禾' })).rejects.toThrow()
  expect(storage.getStorageSync('userInfo')).toEqual({ name: '阿禾' })
  // The refused write also removed the old entry, so 阿禾 is read from memory and 小满 can't return at
  // the next start.
  expect(kept.size).toBe(0)

  full = false
  await storage.setStorage('userInfo', { name: '晚晴' })
  // Memory is read before `localStorage`. This text is found only if the successful write dropped
  // the refused value from memory.
  kept.set('userInfo', '"from another window"')
  expect(storage.getStorageSync('userInfo')).toBe('from another window')
})

it('works with a storage that the browser blocks', async () => {
  // Every access now throws a TypeError, which the module has to catch when it reads, removes and
  // lists keys.
  vi.stubGlobal('localStorage', undefined)
  expect(storage.getStorageSync('uniqueValue')).toBe('')
  await expect(storage.setStorage('uniqueValue', 'a')).rejects.toThrow()
  expect(storage.getStorageSync('uniqueValue')).toBe('a')
  await storage.removeStorage('uniqueValue')
  await storage.clearStorage()
  expect(storage.getStorageSync('uniqueValue')).toBe('')
})

it('empties everything but what is to stay', async () => {
  await storage.setStorage('userInfo', { name: '小满' })
  await storage.setStorage('OldKeys', ['水光'])
  await storage.clearStorage((key) => key === 'userInfo')
  expect([storage.getStorageSync('userInfo'), storage.getStorageSync('OldKeys')]).toEqual([{ name: '小满' }, ''])
})
