import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { useSession } from '@/store/session'
import { useDraft } from './use-draft'

const page = vi.hoisted(() => ({ close: () => {} }))
vi.mock('@/runtime/page', () => ({
  usePage: () => ({ path: '/refund', query: { order_id: '7' } }),
  onUnload: (listener: () => void) => (page.close = listener),
}))

beforeEach(() => setActivePinia(createPinia()))

/** The form of whoever logs in; their record comes a little later. */
async function formOf(id: number) {
  const session = useSession()
  session.userInfo = {}
  const scope = effectScope()
  const draft = scope.run(() => useDraft(() => ({ text: '' })))!
  session.userInfo = { id }
  await nextTick()
  return { draft, endSession: () => scope.stop() }
}

it('gives back what was typed to the same person, not to the next one', async () => {
  const first = await formOf(1)
  first.draft.text = '医生调走了'
  first.endSession()
  const other = await formOf(2)
  expect(other.draft.text).toBe('')
  other.endSession()
  expect((await formOf(1)).draft.text).toBe('医生调走了')
  page.close()
  expect((await formOf(1)).draft.text).toBe('')
})
