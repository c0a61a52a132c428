import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { useSession } from '@/store/session'
import { useDraft } from './use-draft'

const page = vi.hoisted(() => ({ memory: {} as Record<string, unknown> }))
vi.mock('@/runtime/memory', () => ({ useMemory: () => page.memory }))

beforeEach(() => {
  page.memory = {}
  setActivePinia(createPinia())
})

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

/** What the browser keeps of the page, as it comes back from there. */
function reload() {
  const text = JSON.stringify(page.memory)
  page.memory = JSON.parse(text) as Record<string, unknown>
  return text
}

it('gives back what was typed to the same person, not to the next one', async () => {
  const first = await formOf(1)
  first.draft.text = '医生调走了'
  first.endSession()
  const other = await formOf(2)
  expect(other.draft.text).toBe('')
  other.endSession()
  expect((await formOf(1)).draft.text).toBe('医生调走了')
  page.memory = {}
  expect((await formOf(1)).draft.text).toBe('')
})

it('stays with who typed it, also through a login, and is not there for the next person', async () => {
  const session = useSession()
  const draft = useDraft(() => ({ text: '', images: [] as string[] }))
  Object.assign(draft, { text: '投诉', images: ['a.jpg'] })

  const after = async (change: () => void) => {
    change()
    await nextTick()
    return draft.text
  }
  expect(await after(() => session.setUserinfo({ id: 1 }))).toBe('投诉')
  expect(await after(() => session.logout())).toBe('投诉')
  expect(await after(() => session.setUserinfo({ id: 1 }))).toBe('投诉')
  await after(() => session.logout())
  await after(() => session.setUserinfo({ id: 2 }))
  expect(draft).toEqual({ text: '', images: [] })
})

it('is there again after a reload, for nobody else and without its secrets', async () => {
  useSession().userInfo = { id: 1 }
  const blank = () => ({ name: '', card: '', code: '', places: [''], papers: { number: '' } })
  Object.assign(useDraft(blank, ['card']), { name: '小满', card: '6222', code: '4711', places: ['厦门'], papers: { number: '350203199001011234' } })
  expect(reload()).not.toMatch(/6222|4711|3502/)
  expect(useDraft(blank)).toEqual({ ...blank(), name: '小满', places: ['厦门'] })
  useSession().userInfo = { id: 2 }
  await nextTick()
  expect(reload()).not.toContain('小满')
})
