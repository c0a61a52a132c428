import { computed, ref, shallowRef } from 'vue'
import { goodsProject } from '@/api/project-wiki'
import type { ProjectFacts, SubCategory } from '@/api/types/category'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { usePage } from '@/runtime/page'
import { answerOf, isAccepted, wordsOf } from '@/shared/changes/answer'
import { readProjectPath } from '@/shared/categories/project-path'

/** Where somebody stands among the projects of a category. */
interface Place {
  /** The chosen group; -1 for none. */
  group: number
  entries: readonly SubCategory[]
  entry: number
  project?: ProjectFacts
}

/** A level of the tree, or the facts of a project. The person is told when there is no answer. */
async function ask(id: Id, type: 0 | 1) {
  const reply = await answerOf(goodsProject({ id, type }))
  if (reply && !isAccepted(reply)) msg(wordsOf(reply))
  return reply && isAccepted(reply) ? (reply.data ?? nothing) : undefined
}

/** Where the server has none of it. */
const nothing = { type: '0', name: '', data: [] } as const

async function childrenOf(id: Id): Promise<readonly SubCategory[] | undefined> {
  const level = await ask(id, 0)
  return level && (level.type === '1' ? [] : (level.data ?? []))
}

/** A project may have none. */
async function factsOf(id: Id): Promise<Pick<Place, 'project'> | undefined> {
  const facts = await ask(id, 1)
  return facts && { project: facts.type === '1' ? facts.data : undefined }
}

/** A project and its neighbours in the category tree. The page before stored the path to it; `changed` runs when another project is shown. */
export function useProject(changed: () => void) {
  const page = usePage('/pages/goods/project-list')
  // Others may be left there by the time that this page is reloaded
  const { one, two, three } = useKept('path', readProjectPath()).value
  page.setTitle(one?.name ?? '')

  const groups = shallowRef<readonly SubCategory[]>([])
  const place = shallowRef<Place>({ group: -1, entries: [], entry: 0 })
  const state = ref<'loading' | 'ready' | 'empty' | 'failed'>('loading')

  /** Where somebody went from the first project. */
  const left = useKept<Pick<Place, 'group' | 'entry'> | undefined>('left', undefined)

  /** The last place that loaded completely: a move that fails goes back to it. */
  let loaded = place.value
  let moves = 0

  /** Marks the choice at once. When its answers don't come, everything is again as it was. */
  async function move(group: number, entry: number, loadEntries: () => Promise<readonly SubCategory[] | undefined>): Promise<boolean> {
    const mine = ++moves
    place.value = { ...place.value, group, entry }

    const entries = await loadEntries()
    if (mine !== moves) return true
    if (entries) place.value = { ...place.value, entries }

    // An empty group has no project to load: facts and offers of the former one stay
    const id = entries?.[entry]?.project_id
    const facts = id ? await factsOf(id) : { project: loaded.project }
    if (mine !== moves) return true

    if (!entries || !facts) {
      place.value = loaded
      return false
    }
    loaded = place.value = { ...place.value, ...facts }
    if (group >= 0) left.value = { group, entry }
    if (id) changed()
    return true
  }

  async function load() {
    if (!one) return
    state.value = 'loading'
    const asked = Math.trunc(Number(page.query.defaultSelect)) || 0
    const loadGroups = childrenOf(one.id)
    const start = left.value ?? (asked ? { group: asked, entry: 0 } : undefined)
    const moved = await (start
      ? move(start.group, start.entry, async () => {
          const group = (await loadGroups)?.[start.group]
          return group && childrenOf(group.id)
        })
      : move(two?.index ?? -1, three?.index ?? 0, () => childrenOf(two?.id ?? 0)))
    const found = await loadGroups
    groups.value = found ?? []
    state.value = found?.length === 0 ? 'empty' : moved && found ? 'ready' : 'failed'
  }
  void load()

  return {
    /** Nobody has chosen a project. */
    isLost: !one,
    groups,
    /** Also where the page before named a group without its position. */
    groupName: computed(() => groups.value[place.value.group]?.name ?? two?.name ?? ''),
    place,
    state,
    projectId: computed(() => place.value.entries[place.value.entry]?.project_id),
    load,
    chooseGroup(index: number) {
      const group = groups.value[index]
      if (group && index !== place.value.group) void move(index, 0, () => childrenOf(group.id))
    },
    chooseEntry(index: number) {
      const { group, entry, entries } = place.value
      if (index !== entry) void move(group, index, async () => entries)
    },
  }
}
