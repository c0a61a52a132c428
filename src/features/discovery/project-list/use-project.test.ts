import { beforeEach, expect, it, vi } from 'vitest'
import { toast } from '@/runtime/feedback'
import { storeProjectPath, type ProjectPath } from '@/shared/categories/project-path'
import { useProject } from './use-project'

const { query, goodsProject } = vi.hoisted(() => ({ query: {} as Record<string, string>, goodsProject: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ query, setTitle: () => {} }) }))
vi.mock('@/api/project-wiki', () => ({ goodsProject }))

/** A category of three groups with three projects each. Projects are numbered as their entry, with a 9 before it. */
const level = (id: number) => [1, 2, 3].map((number) => ({ id: id * 10 + number, name: `${id}-${number}`, project_id: id > 9 ? Number(`9${id}${number}`) : 0 }))
const answer = async ({ id, type }: { id: number; type: number }) => ({
  data: { code: 0, data: type ? { type: '1', data: { id } } : { type: '0', data: level(id) } },
})

const path = (two: Partial<ProjectPath['two']>, entry: number): ProjectPath => ({
  one: { id: 4, name: '皮肤美容' },
  two: { id: 42, index: 1, name: '4-2', ...two },
  three: { id: 0, index: entry, name: '', project_id: 0 },
})
const changed = vi.fn()
async function open(left: ProjectPath, defaultSelect?: string) {
  storeProjectPath(left)
  if (defaultSelect) query.defaultSelect = defaultSelect
  const project = useProject(changed)
  await vi.waitFor(() => expect(project.state.value).not.toBe('loading'))
  return project
}

beforeEach(() => {
  localStorage.clear()
  delete query.defaultSelect
  toast.value = undefined
  changed.mockClear()
  goodsProject.mockReset().mockImplementation(answer)
})

it.each([
  ['the project that was tapped', path({}, 2), undefined, 1, 9423, '4-2'],
  ['a group without its position, marked nowhere', path({ index: -1 }, 0), '0', -1, 9421, '4-2'],
  ['the group that the link names, at its first project', path({ index: -1 }, 2), '2', 2, 9431, '4-3'],
])('opens %s', async (_, left, asked, group, id, name) => {
  const { place, groupName, projectId } = await open(left, asked)
  expect([place.value.group, place.value.project?.id, projectId.value, groupName.value]).toEqual([group, id, id, name])
  expect(changed).toHaveBeenCalledTimes(1)
})

it('shows the project that was chosen last, and stays where it was when that cannot be had', async () => {
  const { place, chooseGroup, chooseEntry } = await open(path({}, 0))
  chooseGroup(0)
  chooseGroup(2)
  await vi.waitFor(() => expect(place.value.project?.id).toBe(9431))
  expect(changed).toHaveBeenCalledTimes(2)

  goodsProject.mockRejectedValueOnce(new Error('offline'))
  chooseEntry(2)
  expect(place.value.entry).toBe(2)
  await vi.waitFor(() => expect(place.value).toMatchObject({ group: 2, entry: 0, project: { id: 9431 } }))
  expect(toast.value?.title).toBeTruthy()
  expect(changed).toHaveBeenCalledTimes(2)

  goodsProject.mockClear()
  chooseEntry(0)
  chooseGroup(2)
  expect(goodsProject).not.toHaveBeenCalled()
})

const none = { data: { code: 0 } }
it.each([
  ['a category without projects', async () => none, 'empty', undefined],
  ['a project without facts', async (asked: { id: number; type: number }) => (asked.type ? none : answer(asked)), 'ready', 9421],
])('tells %s from a failure', async (_, says, state, id) => {
  goodsProject.mockImplementation(says)
  const project = await open(path({}, 0))
  expect([project.state.value, project.projectId.value]).toEqual([state, id])
})
