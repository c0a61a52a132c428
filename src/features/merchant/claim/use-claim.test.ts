import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { hasNewPapers, newClaim } from './claim'
import { useClaim } from './use-claim'

const approvestore = vi.hoisted(() => vi.fn())
vi.mock('@/api/local-shop', () => ({ approvestore, storeapprovestatus: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ push: vi.fn() }) }))
vi.mock('@/runtime/feedback', () => ({ msg: vi.fn(), withLoading: (work: () => unknown) => work() }))

it.each([
  [0, false],
  [1, true],
])('has papers to lose after an answer with code %i: %s', async (code, isLost) => {
  setActivePinia(createPinia())
  const claim = { ...newClaim(), businessSrc: 'licence.jpg', identityHeadSrc: 'front.jpg', identityBackSrc: 'back.jpg' }
  expect(hasNewPapers(claim)).toBe(true)
  approvestore.mockResolvedValueOnce({ data: { code, message: '' } })
  await useClaim(claim)()
  expect(hasNewPapers(claim)).toBe(isLost)
})
