import { beforeEach, expect, it, vi } from 'vitest'
import { authorise } from '@/phone/social-login'
import { toast } from '@/runtime/feedback'
import { useBinding } from './use-binding'

vi.mock('@/phone/social-login', () => ({ authorise: vi.fn() }))

const identity = { type: 'weixin' as const, open_id: 'o-1', unionid: 'u-1', name: '小满', avatar: '', provider_token: 'proof' }
let answer: object
let bound: string[]
const sent: URLSearchParams[] = []
beforeEach(() => {
  sent.length = 0
  bound = []
  vi.stubGlobal('fetch', async (address: string, { body }: RequestInit) => {
    if (address.includes('bindingInfo')) return Response.json({ code: 0, data: bound.map((type) => ({ type, name: '' })) })
    sent.push(new URLSearchParams(String(body)))
    return Response.json(answer)
  })
})

it("binds with the provider's own proof of who it is", async () => {
  vi.mocked(authorise).mockResolvedValue(identity)
  answer = { code: 0 }
  const { on, toggle } = useBinding('weixin')
  await toggle(true)
  expect(on.value).toBe(true)
  expect(Object.fromEntries(sent[0]!)).toMatchObject({ type: 'weixin', open_id: 'o-1', unionid: 'u-1', name: '小满', provider_token: 'proof' })
})

it('is off again when the person or the server said no', async () => {
  const { on, toggle } = useBinding('weixin')
  vi.mocked(authorise).mockRejectedValue(new Error('cancel'))
  await toggle(true)
  expect([on.value, sent.length, toast.value?.title]).toEqual([false, 0, '授权失败'])

  vi.mocked(authorise).mockResolvedValue(identity)
  answer = { code: 1, message: '该微信账号已绑定其他用户' }
  await toggle(true)
  expect([on.value, toast.value?.title]).toEqual([false, '该微信账号已绑定其他用户'])
})

it('shows after a refusal what the server has', async () => {
  answer = { code: 1, message: '尚未绑定该账号' }
  const { on, toggle } = useBinding('qq')
  on.value = true
  await toggle(false)
  expect([on.value, toast.value?.title]).toEqual([false, '尚未绑定该账号'])

  answer = { code: 1, message: '暂时不能解绑' }
  bound = ['qq']
  on.value = true
  await toggle(false)
  expect([on.value, toast.value?.title]).toEqual([true, '暂时不能解绑'])
})
