/*
 * Checks which path `useSubject` stores when a child is tapped, and where it goes next. A project
 * needs the full path to the category, taken from storage or looked up in the tree; a sub-category
 * starts a new path one level down.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { readProjectPath, storeProjectPath } from '@/shared/categories/project-path'
import { useSubject } from './use-subject'

const { categoryList, push } = vi.hoisted(() => ({ categoryList: vi.fn(), push: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ query: { category_id: '402' }, setTitle: () => {}, push }), onShow: () => {} }))
vi.mock('@/api/category', () => ({ categoryList, getProjectCates: async () => ({ data: { data: { type: '0', name: '痘痘痘印', data: [] } } }) }))

/**
 * 402 is the second child of 4, hence index 1 in `here`. The page's query has it as the string
 * '402', so ids must match across types.
 */
const tree = [
  { id: 5, name: '眼部整形', child: [] },
  { id: 4, name: '皮肤美容', child: [{ id: 401 }, { id: 402 }] },
]
const project = { id: 40203, name: '红蓝光祛痘', project_id: 11 }
const here = { one: { id: 4, name: '皮肤美容' }, two: { id: 402, index: 1, name: '痘痘痘印' } }

beforeEach(() => {
  localStorage.clear()
  push.mockClear()
  // The reset also removes a rejection that an earlier case has set.
  categoryList.mockReset().mockResolvedValue({ data: { data: tree } })
})

// The last column counts requests for the tree: none when the stored path already ends at 402.
it.each([
  ['keeps the path that led here', here, 0],
  ['replaces a path that leads elsewhere', { one: { id: 17, name: '口腔专区' }, two: { id: 1701, index: 0, name: '洁牙护理' } }, 1],
  ['finds the path when there is none', {}, 1],
])('%s, and opens the project', async (_, stored, asked) => {
  // Must come before `useSubject`, which reads the stored path while it is set up.
  storeProjectPath(stored)
  const { field, openChild } = useSubject()
  expect(await field()).toBe('痘痘痘印')
  await openChild(project, 2)
  expect(readProjectPath()).toEqual({ ...here, three: { id: 40203, index: 2, name: '红蓝光祛痘', project_id: 11 } })
  expect(push).toHaveBeenCalledWith('/pages/goods/project-list')
  expect(categoryList).toHaveBeenCalledTimes(asked)
})

it('stays and says so when the path cannot be had', async () => {
  categoryList.mockRejectedValue(new Error('offline'))
  await useSubject().openChild(project, 2)
  // The lookup fails before anything is stored or opened, so both remain untouched.
  expect([push.mock.calls.length, readProjectPath()]).toEqual([0, {}])
})

it('opens a sub-category one level deeper', async () => {
  const { field, openChild } = useSubject()
  // Waits for the category's name, which the query lacks; otherwise `one` would be stored with an
  // empty name.
  await field()
  // Without a `project_id` the child counts as a category: 402 moves up to `one` and the child
  // becomes `two`.
  await openChild({ id: 99, name: '下一级' }, 3)
  expect(readProjectPath()).toEqual({ one: { id: 402, name: '痘痘痘印' }, two: { id: 99, index: 3, name: '下一级' } })
  expect(push).toHaveBeenCalledWith('/pages/goods/list', { category_id: 99, name: '下一级' })
})
