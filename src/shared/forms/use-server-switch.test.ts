import { beforeEach, expect, it, vi } from 'vitest'
import type { HttpReply, Reply } from '@/api/request'
import { toast } from '@/runtime/feedback'
import { useServerSwitch } from './use-server-switch'

const reply = (code: number, message = ''): HttpReply<Reply> => ({ statusCode: 200, data: { code, message }, header: {}, errMsg: '' })
const lost = () => Promise.reject({ header: {}, errMsg: 'request:fail' })

let onServer: boolean
const read = vi.fn(async () => onServer)
beforeEach(() => {
  onServer = false
  read.mockClear()
  toast.value = undefined
})

it.each<[string, (on: boolean) => Promise<HttpReply<Reply>>, boolean, string | undefined]>([
  ['agreed', async (on) => ((onServer = on), reply(0)), true, undefined],
  ['refused', async () => reply(1, '暂时不能修改'), false, '暂时不能修改'],
  ['never heard of it', lost, false, '网络异常，请稍后再试'],
  ['did it, though its answer got lost', (on) => ((onServer = on), lost()), true, undefined],
])('shows what is true after the server %s', async (_how, send, after, told) => {
  const { on, toggle } = useServerSwitch({ read, send, immediate: false })
  const settled = toggle(true)
  expect(on.value).toBe(true)
  await settled
  expect([on.value, toast.value?.title]).toEqual([after, told])
})

it('takes no second turn while the first is on its way', async () => {
  const send = vi.fn(async () => reply(0))
  const { on, toggle } = useServerSwitch({ read, send, immediate: false })
  await Promise.all([toggle(true), toggle(false)])
  expect(on.value).toBe(true)
  expect(send).toHaveBeenCalledOnce()
})

it('is neither on nor off until the server has told it', async () => {
  read.mockRejectedValueOnce(new Error())
  onServer = true
  const { on, load } = useServerSwitch({ read, send: async () => reply(0) })
  await vi.waitFor(() => expect(read).toHaveBeenCalledOnce())
  expect(on.value).toBeUndefined()
  await vi.waitFor(() => load().then(() => expect(on.value).toBe(true)))
})
