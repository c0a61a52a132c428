import { expect, it } from 'vitest'
import { campaignEntries, orderEntries } from './entries'

it('cuts counts at 99, but tells every diary that is to write', () => {
  const badges = orderEntries({ unpaid: 120, unused: 0, not_diary: 120, not_refund: 100 }).map(({ badge }) => badge)
  expect(badges).toEqual([99, 0, 120, 99])
})

it('leads owners, and nobody else, to their shop', () => {
  const titles = (life_beauty_user?: number) => campaignEntries({ life_beauty_user }).map(({ title }) => title)
  expect(titles(1)).toContain('我的店铺')
  expect(titles(0)).not.toContain('我的店铺')
  expect(titles()).not.toContain('我的店铺')
})
