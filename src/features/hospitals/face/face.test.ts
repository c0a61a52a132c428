import { expect, it } from 'vitest'
import { pickProject, tapTile } from './chosen-projects'
import { cityTree } from './city-tree'

const tiles = ['a', 'b', 'c', 'd']

it.each([
  ['takes one more, in the order of the tiles', ['c'], 'a', ['a', 'c'], false],
  ['gives one back', ['a', 'b', 'c'], 'b', ['a', 'c'], false],
  ['takes no fourth', ['a', 'b', 'c'], 'd', ['a', 'b', 'c'], true],
  ['drops names that have no tile', ['x', 'y', 'a'], 'b', ['a', 'b'], false],
])('a tile %s', (_, chosen, name, names, isFull) => expect(tapTile(tiles, chosen, name)).toEqual({ names, isFull }))

it('the catalogue replaces the oldest of three, and knows what is chosen', () => {
  expect(pickProject(['a', 'b', 'c'], 'd')).toEqual(['b', 'c', 'd'])
  expect(pickProject(['a', 'b'], 'a')).toEqual(['a', 'b'])
})

it('puts the missing place into the 35th province alone', () => {
  const province = (code: number) => ({
    id: code,
    name: `p${code}`,
    code,
    child: [
      { id: 1, name: 'one', code: 1 },
      { id: 2, name: 'two', code: 2 },
    ],
  })
  const provinces = Array.from({ length: 35 }, (_, place) => province(place))
  const tree = cityTree(provinces)
  expect([tree[33], tree[34]].map((one) => one?.children?.map(({ text, value }) => text + value))).toEqual([
    ['one1', 'two2'],
    ['钓鱼岛900000', 'two2'],
  ])
  expect(cityTree(provinces.slice(0, 34))).toHaveLength(34)
})
