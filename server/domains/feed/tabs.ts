import { get } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { publicArticles } from '../../records/articles'
import { projects } from '../../records/projects'

/** `role_type` 1: the tab draws its own kind of list; 2 and 3 head it with filters. */
const columnTabs = [
  { id: 1, name: '关注' },
  { id: 2, name: '推荐' },
  { id: 3, name: '本地', role_type: 0 },
  { id: 4, name: '长视频', tpl: 'video' },
  { id: 5, name: '短视频', tpl: 'minvideo' },
  { id: 6, name: '图片', tpl: 'image' },
  { id: 8, name: '话题' },
  { id: 9, name: '问答' },
  { id: 12, name: '日记' },
].map((tab) => ({ tpl: '', role_type: 1, ...tab }))

const publishing = [
  { name: '图文', type: 'graphic' },
  { name: '视频', type: 'video' },
  { name: '图集', type: 'gallery' },
  { name: '动态', type: 'dynamic' },
  { name: '提问', type: 'ask' },
  { name: '日记', type: 'diary' },
]

/** Which branches of the encyclopaedia a list of projects takes: 0 all, 1 teeth, 2 skin. */
const branches: Record<number, number[]> = { 1: [17], 2: [4, 9] }

export const tabs = [
  get('/article/columntabs', () => ok(columnTabs)),
  get('/article/buttons', () => ok(publishing)),

  /** The projects that posts speak of, the most frequent first. */
  get('/article/category', ({ world, params }) => {
    const branch = branches[params.number('type')]
    const posts = publicArticles(world)
    const spokenOf = projects(world)
      .all.filter(({ category_id }) => !branch || branch.includes(category_id))
      .map(({ id, name }) => ({ id, name, count: posts.filter(({ project_id }) => project_id === id).length }))
      .filter(({ count }) => count > 0)
      .toSorted((one, other) => other.count - one.count)
    return ok(spokenOf.map(({ id, name }) => ({ id, name })))
  }),
]
