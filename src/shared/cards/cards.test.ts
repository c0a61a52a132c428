import { beforeEach, expect, it, vi } from 'vitest'
import type { GoodsEntry } from '@/api/types/goods'
import { toast } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { printSum } from '../money/money'
import { institution } from './companies'
import { clinicGoods, openGoods, soldGoods, type GoodsCardData } from './goods'
import { diaryTile, firstWords, mediaTile } from './posts'
import { listedShop } from './shops'
import { tenths, told } from './told'

vi.mock('@/runtime/navigation', () => ({ push: vi.fn() }))
beforeEach(() => {
  vi.mocked(push).mockClear()
  toast.value = undefined
})

const entry: GoodsEntry = {
  id: 7,
  name: '光子嫩肤',
  is_deleted: 0,
  is_sale: 1,
  company: { id: 1, name: '门诊部', is_audit: 1 },
  doctors: [{ name: '沈砚宁' }, { name: '阮知遥' }],
  sku: { image_url: 'treatment/2.jpg', sale_price: '1999.90' },
  show_reserve_num: 12,
}

it.each<[string, Partial<GoodsEntry>, { offShelf: boolean; deleted: boolean }, string | undefined]>([
  ['on sale', {}, { offShelf: false, deleted: false }, undefined],
  ['taken off sale', { is_sale: 0 }, { offShelf: true, deleted: false }, '该商品已下架'],
  ['of a clinic that is not approved', { company: { id: 1, name: '门诊部', is_audit: 0 } }, { offShelf: true, deleted: false }, '该商品已下架'],
  ['deleted', { is_deleted: 1, is_sale: 0 }, { offShelf: false, deleted: true }, '该商品不存在'],
  [
    'deleted, of a clinic that is not approved',
    { is_deleted: 1, company: { id: 1, name: '门诊部', is_audit: 2 } },
    { offShelf: true, deleted: true },
    '该商品已下架',
  ],
])('opens goods or says why not: %s', (_, change, state, refusal) => {
  const card = clinicGoods({ ...entry, ...change })
  expect(card).toMatchObject({ ...state, price: '1999' })
  openGoods(card)
  expect(toast.value?.title).toBe(refusal)
  expect(vi.mocked(push).mock.calls).toEqual(refusal ? [] : [['/pages/goods/goods', { id: 7 }]])
})

it.each<[string, Partial<GoodsEntry>, Partial<GoodsCardData>]>([
  ['the number sold', {}, { offShelf: false, deleted: false, count: '已售12' }],
  ['off the shelf', { is_sale: 0 }, { offShelf: true, deleted: false, count: undefined }],
  ['deleted', { is_deleted: 1 }, { offShelf: false, deleted: true, count: undefined }],
  [
    'off the shelf, though also deleted',
    { is_deleted: 1, company: { id: 1, name: '门诊部', is_audit: 0 } },
    { offShelf: true, deleted: false, count: undefined },
  ],
])('says one thing beside the price of a search result: %s', (_, change, says) => {
  expect(soldGoods({ ...entry, ...change })).toMatchObject(says)
})

it('names who offers the goods, with or without a doctor', () => {
  expect(clinicGoods(entry).by).toBe('沈砚宁 门诊部')
  expect(clinicGoods({ ...entry, doctors: [] }).by).toBe('门诊部')
})

it('leaves out what a clinic does not have', () => {
  const clinic = { id: 3, name: '诊所', logo: '', scores: '4.5', city_name: '厦门市' }
  expect(institution({ ...clinic, type: 16, show_case_num: 0, show_reserve_num: 0, nature: 1 })).toMatchObject({ tags: [], counts: [], place: '厦门市' })
  const full = institution({ ...clinic, type: 15, show_case_num: 3, show_reserve_num: 20, nature: 2, brand_id: 8, is_fine_select: { value: 1 } })
  expect(full).toMatchObject({ counts: ['3案例', '20就诊'], place: '生活美容机构 厦门市' })
  expect(full.tags).toHaveLength(3)
})

it.each([
  ['860m', '860m'],
  ['1.4km', '1.4km'],
  ['0m', undefined],
  ['附近', '附近'],
])('shows the distance "%s" of a shop as "%s"', (loc, distance) => {
  const shop = { id: 2, name: '美容馆', logo: '', star: 4.8, loc }
  expect(listedShop(shop, { more: true })).toMatchObject({ distance, bookable: false, more: false })
})

it('reads a diary as its writer typed it', () => {
  expect(firstWords({ content: '第四天，&quot;小斑&quot; &lt;b&gt;变深<br>了', name: '第四天' })).toBe('第四天，"小斑" <b>变深 了')
  expect(firstWords({ name: '第四天' })).toBe('第四天')
})

it('covers galleries and diaries with what is there of their pictures', () => {
  const gallery = [{ image_url: 'b.jpg' }]
  const covers = [{ images: ['a.jpg'], gallery }, { images: [], gallery }, { gallery }, {}].map((pictures) => [
    mediaTile({ id: 1, type: 2, title: '', ...pictures }).cover,
    diaryTile({ id: 1, name: '', ...pictures }).cover,
  ])
  expect(covers).toEqual(['a.jpg', 'b.jpg', 'b.jpg', undefined].map((cover) => [cover, cover]))
})

it.each([
  ['with its writer', { name: '第三天', title: '第三天', creator_name: '小曼' }, '第三天', '小曼'],
  ['of a clinic’s list', { name: '小曼', title: '第三天' }, '第三天', '小曼'],
  ['of a clinic’s list that tells the writer twice', { name: '小曼', title: '第三天', creator_name: '小曼' }, '第三天', '小曼'],
  ['with the same title twice', { name: '第三天', title: '第三天' }, '第三天', ''],
  ['whose writer is not told', { name: '第三天' }, '第三天', ''],
])('names a diary %s', (_, names, title, writer) => {
  expect(diaryTile({ id: 1, ...names })).toMatchObject({ title, author: { name: writer } })
})

it.each([
  [told`已拼${12}`, '已拼12'],
  [told`已拼${0}`, '已拼0'],
  [told`已拼${undefined}`, ''],
  [told`擅长：${''}`, ''],
  [told`${'2026-01-01'}至${''}`, ''],
  [told`(约${printSum('12.50')}元)`, '(约12.50元)'],
  [told`(约${printSum(undefined)}元)`, ''],
  [told`${tenths(4)}分`, '4.0分'],
  [told`${tenths(0)}分`, '0分'],
  [told`${tenths(undefined)}分`, ''],
])('tells a figure with its words, or nothing: %s', (words, text) => expect(words).toBe(text))

it('a short video without likes shows the heart alone, a gallery its number', () => {
  const post = { id: 1, title: '', like_num: 0 }
  expect([mediaTile({ ...post, type: 4 }).likes, mediaTile({ ...post, type: 2 }).likes]).toEqual([undefined, 0])
})
