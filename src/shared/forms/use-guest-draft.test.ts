import { createPinia, setActivePinia } from 'pinia'
import { expect, it } from 'vitest'
import { nextTick } from 'vue'
import { useSession } from '@/store/session'
import { useGuestDraft } from './use-guest-draft'

it('stays with who typed it, also through a login, and is not there for the next person', async () => {
  setActivePinia(createPinia())
  const session = useSession()
  const draft = useGuestDraft(() => ({ text: '', images: [] as string[] }))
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
