import { expect, it } from 'vitest'
import { startCategory } from './start-category'

const categories = [
  {
    id: 136,
    name: '美容',
    children: [
      { id: 1361, name: '面部清洁' },
      { id: 1362, name: '补水护理' },
    ],
  },
  { id: 140, name: '美发', children: [{ id: 1401, name: '剪发造型' }] },
  { id: 150, name: '化妆造型' },
]

it.each([
  ['the first part of a kind', { cates_id: '140' }, '剪发造型', 1401],
  ['a kind that is not divided', { cates_id: '150' }, '化妆造型', 150],
  ['the whole kind that the landing page opens', { cates_id: '136', type: 'meirong' }, '美容', 136],
  ['the first part of that kind from elsewhere', { cates_id: '136' }, '面部清洁', 1361],
  ['the part that is named with its kind', { cates_id: '1362', parent_id: '136' }, '补水护理', 1362],
  ['the part that is named alone', { cates_id: '1362' }, '补水护理', 1362],
  ['the first of all for a category that is gone', { cates_id: '999' }, '面部清洁', 1361],
])('begins with %s', (_, query, name, cates) => {
  expect(startCategory(categories, query)).toMatchObject({ category: { name }, cates })
})

it('asks for what the link names while nobody knows the categories', () => {
  expect(startCategory([], { cates_id: '140' })).toEqual({ category: undefined, cates: 140 })
})
