import { expect, it } from 'vitest'
import { parseAddress } from '@/runtime/query'
import { trendingIn } from './trending'

const entry = { tianType: 'networkhot', title: '换季护肤', url: 'https://news.example.com/a?id=3&from=app' }
const text = JSON.stringify(entry)

it.each([
  ['as it is', `item=${encodeURIComponent(text)}`, entry],
  ['with something else beside it', `item=${encodeURIComponent(text)}&from=notice`, entry],
  ['as bare text', `item=${text}`, entry],
  ['torn', `item=${text.slice(0, 20)}`, undefined],
  ['not at all', '', undefined],
])('reads an entry from a link that holds it %s', (_, query, found) => {
  expect(trendingIn(parseAddress(`/pages/news/web-view?${query}`).query)).toEqual(found)
})
