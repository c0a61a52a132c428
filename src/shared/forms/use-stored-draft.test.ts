import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { getStorageSync } from '@/phone/storage'
import { useSession } from '@/store/session'
import { useStoredDraft } from './use-stored-draft'

const page = vi.hoisted(() => ({ show: [] as (() => void)[], back: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => page, onShow: (listener: () => void) => page.show.push(listener) }))

beforeEach(() => {
  localStorage.clear()
  window.dispatchEvent(new StorageEvent('storage', { key: null }))
  setActivePinia(createPinia())
  page.back.mockClear()
})

/** A page of the editor, opened by this member. */
function editor(user = 1) {
  useSession().userInfo = { id: user }
  const scope = effectScope()
  return { ...scope.run(() => useStoredDraft('createArticleInfo', () => ({ title: '', list: [] as string[] })))!, close: () => scope.stop() }
}

it('keeps every change for the member who made it', () => {
  const first = editor()
  first.draft.list.push('一')
  first.close()
  const other = editor(2)
  expect(other.hasContent()).toBe(false)
  other.close()
  const again = editor()
  expect(again.draft.list).toEqual(['一'])
  again.close()
})

it('is the same for all pages of the editor', () => {
  const [title, body] = [editor(), editor()]
  body.draft.list.push('一')
  body.close()
  title.draft.title = '二'
  expect(getStorageSync('createArticleInfo.1')).toEqual({ title: '二', list: ['一'] })
  title.close()
})

it('never comes back once it was dropped, whatever its pages still do', () => {
  const [title, body] = [editor(), editor()]
  body.draft.title = '一'
  body.drop()
  body.draft.title = '二'
  title.draft.title = '三'
  body.close()
  page.show.forEach((show) => show())
  expect(page.back).toHaveBeenCalled()
  title.close()
  expect(editor().hasContent()).toBe(false)
  expect(localStorage).toHaveLength(0)
})

it('follows another window that works on the same draft, and writes nothing back', () => {
  const { draft, close } = editor()
  Object.assign(draft, { title: '一', goods: 3 })
  const storeElsewhere = (text: string | null) => {
    if (text === null) localStorage.removeItem('createArticleInfo.1')
    else localStorage.setItem('createArticleInfo.1', text)
    window.dispatchEvent(new StorageEvent('storage', { key: 'createArticleInfo.1' }))
  }
  const theirs = '{"list":["二"],"title":"一二"}'
  storeElsewhere(theirs)
  expect(draft).toEqual({ title: '一二', list: ['二'] })
  expect(localStorage.getItem('createArticleInfo.1')).toBe(theirs)
  draft.list.push('三')
  expect(getStorageSync('createArticleInfo.1')).toEqual({ title: '一二', list: ['二', '三'] })
  // Published or given up there
  storeElsewhere(null)
  expect(draft).toEqual({ title: '', list: [] })
  close()
})

it('takes up what another window has stored while this one slept', () => {
  const first = editor()
  first.draft.title = '一'
  first.close()
  localStorage.setItem('createArticleInfo.1', '{"title":"一二","list":[]}')
  const { draft } = editor()
  page.show.at(-1)!()
  expect(draft.title).toBe('一二')
})

it('goes on without its pages, and so does what was begun beside it', () => {
  const first = editor()
  const work = first.beside('pictures', () => ({ busy: ref(true) }))
  expect(first.hasContent()).toBe(true)
  first.close()
  first.draft.list.push('一')
  const again = editor()
  expect([again.draft.list, again.beside('pictures', () => ({ busy: ref(false) }))]).toEqual([['一'], work])
  expect(getStorageSync('createArticleInfo.1')).toEqual({ title: '', list: ['一'] })
})
