import { expect, it, vi } from 'vitest'
import { useServerSwitch } from './use-server-switch'

it.each([
  ['agreed', async () => true, true],
  ['refused', async () => false, false],
  ['did not answer', () => Promise.reject(new Error()), false],
])('shows what is true after the server %s', async (_how, write, after) => {
  const { on, toggle } = useServerSwitch({ write })
  const settled = toggle(true)
  expect(on.value).toBe(true)
  await settled
  expect(on.value).toBe(after)
})

it('takes no second turn while the first is on its way', async () => {
  const write = vi.fn(async () => true)
  const { on, toggle } = useServerSwitch({ write })
  await Promise.all([toggle(true), toggle(false)])
  expect(on.value).toBe(true)
  expect(write).toHaveBeenCalledOnce()
})

it('is neither on nor off until the server has told it', async () => {
  const read = vi.fn().mockRejectedValueOnce(new Error()).mockResolvedValue(true)
  const { on, load } = useServerSwitch({ read, write: async () => true })
  await vi.waitFor(() => expect(read).toHaveBeenCalledOnce())
  expect(on.value).toBeUndefined()
  await vi.waitFor(() => load().then(() => expect(on.value).toBe(true)))
})
