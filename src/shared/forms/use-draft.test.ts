import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick, shallowRef } from 'vue'
import { useSession } from '@/store/session'
import { changesIn, useDraft } from './use-draft'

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

const stored = { name: '罗汀', note: '怕疼', id_number: '350203199001011234', province: 350000, city: 350200, job: '' }
type Stored = typeof stored
/** The form about a record that comes a moment after it; another phone may have changed it by then. */
function formAbout(record = shallowRef<Stored>()) {
  const blank = { name: '', note: '', id_number: '', province: 0, city: 0, job: '' }
  const draft = useDraft(() => ({ ...(record.value ?? blank) }), [], [['province', 'city']])
  const arrive = async (now: Stored) => {
    record.value = now
    await nextTick()
  }
  return { draft, arrive }
}

it.each<[string, Partial<Stored>, Partial<Stored>]>([
  ['nothing', {}, {}],
  ['a text', { job: '老师' }, { job: '老师' }],
  ['an emptied field', { note: '' }, { note: '' }],
  ['a city with its province', { city: 350500 }, { province: 350000, city: 350500 }],
])('brings back %s after a reload, and for the rest what another phone has saved', async (_, typed, kept) => {
  useSession().userInfo = { id: 1 }
  const before = formAbout()
  await before.arrive(stored)
  Object.assign(before.draft, typed)
  reload()
  // The page may be thrown away again before its record is there
  formAbout()
  reload()
  const { draft, arrive } = formAbout()
  const now = { ...stored, name: '罗小汀', province: 330000, city: 330100 }
  await arrive(now)
  expect(draft).toEqual({ ...now, ...kept })
  expect(changesIn(draft)).toEqual(kept)
})

it('follows its record while somebody types, and takes the same value, written in another way, for no change', async () => {
  const { draft, arrive } = formAbout()
  await arrive(stored)
  Object.assign(draft, { job: '老师', city: '350200' })
  await arrive({ ...stored, name: '罗小汀', job: '医生' })
  expect(draft).toMatchObject({ name: '罗小汀', job: '老师' })
  expect(changesIn(draft)).toEqual({ job: '老师' })
})

it('leaves a secret empty that was changed before a reload, and deletes nothing on the server until it is typed again', async () => {
  useSession().userInfo = { id: 1 }
  const before = formAbout()
  await before.arrive(stored)
  Object.assign(before.draft, { id_number: '350203199001015678', name: '周青' })
  expect(reload()).not.toContain('3502')
  formAbout()
  reload()
  const { draft, arrive } = formAbout()
  await arrive({ ...stored })
  expect(draft).toEqual({ ...stored, name: '周青', id_number: '' })
  expect(changesIn(draft)).toEqual({ name: '周青' })
  draft.id_number = '350203199001015678'
  expect(changesIn(draft)).toEqual({ name: '周青', id_number: '350203199001015678' })
})
