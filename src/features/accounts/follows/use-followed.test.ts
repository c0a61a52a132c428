import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { addOrCancelFocu } from '@/api/article'
import { getFocusList } from '@/api/user-centre'
import { msg } from '@/runtime/feedback'
import { useFollowed } from './use-followed'

vi.mock('@/api/article')
vi.mock('@/api/user-centre')
vi.mock('@/runtime/feedback', () => ({ msg: vi.fn() }))

const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  setActivePinia(createPinia())
  vi.mocked(msg).mockClear()
  vi.mocked(getFocusList).mockResolvedValue({ data: { data: [{ id: 1 }, { id: 2 }] } } as never)
})

it.each([
  ['no longer followed', { code: 0, data: 0 }, [2], '取消关注'],
  ['followed again', { code: 0, data: 1 }, [1, 2], undefined],
  ['refused', { code: 1, data: null, message: '操作太频繁' }, [1, 2], '操作太频繁'],
  ['not answered', undefined, [1, 2], '操作失败，请重试'],
])('an account %s', async (_, answer, left, told) => {
  vi.mocked(addOrCancelFocu).mockImplementation((async () => {
    if (!answer) throw new Error('no answer')
    return { data: answer }
  }) as never)
  const { list, unfollow } = useFollowed(2)
  await settled()
  await unfollow(0)
  expect(addOrCancelFocu).toHaveBeenCalledWith({ type: 2, id: 1 })
  expect(list.rows.map(({ id }) => id)).toEqual(left)
  expect(vi.mocked(msg).mock.lastCall?.[0]).toBe(told)
})

it('tells of an unfollow whose answer got lost', async () => {
  const { list, unfollow } = useFollowed(2)
  await settled()
  vi.mocked(addOrCancelFocu).mockRejectedValue({})
  vi.mocked(getFocusList).mockResolvedValue({ data: { data: [{ id: 2 }] } } as never)
  await unfollow(0)
  expect([list.rows, vi.mocked(msg).mock.calls]).toEqual([[{ id: 2 }], [['取消关注', 1000]]])
})

it('takes taps on several accounts, each once', async () => {
  const answers: (() => void)[] = []
  vi.mocked(addOrCancelFocu).mockReset()
  vi.mocked(addOrCancelFocu).mockImplementation((() => new Promise((resolve) => answers.push(() => resolve({ data: { code: 0, data: 0 } })))) as never)
  const { list, busy, unfollow } = useFollowed(2)
  await settled()
  void unfollow(0)
  void unfollow(0)
  void unfollow(1)
  expect([...busy]).toEqual([1, 2])
  answers[0]?.()
  await settled()
  expect([list.rows.map(({ id }) => id), [...busy]]).toEqual([[2], [2]])
  answers[1]?.()
  await settled()
  expect([answers.length, list.rows]).toEqual([2, []])
})
