import { expect, it, vi } from 'vitest'
import { shallowRef } from 'vue'
import { articleLastuser } from '@/api/article'
import { useReaders } from './use-readers'

vi.mock('@/api/article', () => ({ articleLastuser: vi.fn() }))
const settled = () => new Promise((resolve) => setTimeout(resolve))
const users = (count: number) => Promise.resolve({ data: { data: Array.from({ length: count }, (_, index) => ({ avatar: `${index + 1}` })) } }) as never

it('hands out five readers to a card, begins again after the last one, and leaves a card what it has', async () => {
  vi.mocked(articleLastuser).mockRejectedValueOnce(new Error('timeout')).mockReturnValue(users(11))
  const cards = shallowRef([1, 2])
  const readersOf = useReaders(() => cards.value)
  const shown = () =>
    cards.value.map((card) =>
      readersOf(card)
        .map(({ avatar }) => avatar)
        .join(),
    )
  await settled()
  expect(shown()).toEqual(['', ''])

  cards.value = [1, 2, 3]
  await settled()
  expect(shown()).toEqual(['1,2,3,4,5', '6,7,8,9,10', '11'])
  cards.value = [4, 1]
  await settled()
  expect(shown()).toEqual(['1,2,3,4,5', '1,2,3,4,5'])
})
