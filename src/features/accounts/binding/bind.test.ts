/*
 * Takes useNumberForIdentity through a missing identity, a refused code, a successful retry and a
 * binding whose answer got lost. The server calls, the provider and the end of the login are
 * mocked, while the identity waits in localStorage under otherInfos. Both tests share one
 * bindIdentity and the same mocks.
 */
import { expect, it, vi } from 'vitest'
import { useNumberForIdentity } from './bind'

/**
 * Calls of vi.mock are lifted to the top of the module, so the functions their factories use must
 * be hoisted too.
 */
const oneKeyBinding = vi.hoisted(() => vi.fn())
const authorise = vi.hoisted(() => vi.fn())
const msg = vi.hoisted(() => vi.fn())
const finishLogin = vi.hoisted(() => vi.fn())
vi.mock('@/api/social-login', () => ({ oneKeyBinding, thirdLogin }))
vi.mock('@/phone/social-login', () => ({ authorise }))
vi.mock('@/phone/push', () => ({ pushClientId: async () => 'client' }))
vi.mock('@/runtime/feedback', () => ({ msg, withLoading: (work: () => Promise<unknown>) => work() }))
vi.mock('@/shared/login/finish-login', () => ({ finishLogin }))
vi.mock('@/shared/login/session-user', () => ({ keepToken: async () => {} }))

const proof = { mobile: '13912345678', verify_code: '12345' }
const thirdLogin = vi.hoisted(() => vi.fn())
const bindIdentity = useNumberForIdentity({ proof: async () => proof })

it('asks the provider again when the app was started anew, and keeps the identity until it is bound', async () => {
  await bindIdentity()
  expect(oneKeyBinding).not.toHaveBeenCalled()

  const identity = { type: 'qq', open_id: 'o', unionid: 'u', name: 'n', avatar: 'a', provider_token: 'secret' }
  // The entry is JSON made twice, a text within a text. It has no provider_token, so authorise has
  // to supply the full identity.
  localStorage.setItem('otherInfos', JSON.stringify(JSON.stringify({ type: 'qq', open_id: 'o' })))
  authorise.mockResolvedValue(identity)
  oneKeyBinding.mockResolvedValueOnce({ data: { code: 1, message: '验证码不正确' } })
  await bindIdentity()
  expect(msg).toHaveBeenLastCalledWith('验证码不正确')
  expect(finishLogin).not.toHaveBeenCalled()

  oneKeyBinding.mockResolvedValueOnce({ data: { code: 0, data: { access_token: 'a' } } })
  await bindIdentity()
  // The whole object is compared, so a unionid among the fields would fail here although the
  // identity has one.
  expect(oneKeyBinding).toHaveBeenLastCalledWith({
    source: 'app',
    ...proof,
    type: 'qq',
    open_id: 'o',
    provider_token: 'secret',
    name: 'n',
    avatar: 'a',
    clientId: 'client',
  })
  // One call for two attempts: the refused code did not cost the identity that the provider had
  // given.
  expect(authorise).toHaveBeenCalledOnce()
  expect(finishLogin).toHaveBeenCalledOnce()
})

it('logs in by the identity itself when only the answer to its binding got lost', async () => {
  finishLogin.mockClear()
  authorise.mockResolvedValue({ type: 'qq', open_id: 'o', unionid: 'u', name: 'n', avatar: 'a', provider_token: 'secret' })
  localStorage.setItem('otherInfos', JSON.stringify(JSON.stringify({ type: 'qq', open_id: 'o' })))
  // The rejection carries no reply, so isDone tries thirdLogin, and done goes on with the token
  // from there.
  oneKeyBinding.mockRejectedValueOnce({})
  thirdLogin.mockResolvedValueOnce({ data: { code: 0, data: { access_token: 'a' } } })
  await bindIdentity()
  expect([msg.mock.lastCall?.[0], finishLogin.mock.calls.length]).toEqual(['绑定成功', 1])
})
