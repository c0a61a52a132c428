import { ref, shallowRef } from 'vue'
import { categoryList, getProjectCates } from '@/api/category'
import { isSameId } from '@/api/same-id'
import type { ProjectFacts, SubCategory } from '@/api/types/category'
import { msg, withLoading } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { onShow, usePage } from '@/runtime/page'
import { noAnswer } from '@/shared/changes/answer'
import { readProjectPath, storeProjectPath, type ProjectPath } from '@/shared/categories/project-path'

/** What a goods list is about: a category, whose children lead one level deeper, or a project. */
export function useSubject() {
  const page = usePage('/pages/goods/list')
  const { category_id, project_id = '' } = page.query
  /** As the page before left it: what is tapped here, and in other windows, replaces it. */
  const path = useKept('path', readProjectPath()).value
  const name = ref(page.query.name ?? '')
  if (name.value) page.setTitle(name.value)
  /** What stands above the list is known, or won't come. */
  const isKnown = ref(false)
  const children = shallowRef<SubCategory[]>([])
  const project = shallowRef<ProjectFacts>()
  /** The child that was tapped last. */
  const marked = shallowRef<SubCategory>()
  onShow(() => (marked.value = undefined))

  async function load() {
    const { data: reply } = await getProjectCates(category_id ? { id: category_id, type: 0 } : { id: project_id, type: 1 })
    if (!reply.data) return
    if (reply.data.type === '1') project.value = reply.data.data
    else children.value = reply.data.data ?? []
    name.value = project.value?.name ?? reply.data.name ?? name.value
    page.setTitle(name.value)
  }

  let loaded: Promise<void> | undefined
  /** Asks once; after a failure once more. */
  const ready = () =>
    (loaded ??= load()
      .catch((reason: unknown) => {
        console.warn('No heading for the list', reason)
        loaded = undefined
      })
      .finally(() => (isKnown.value = true)))
  void ready()

  /** Clinics are searched by their field: that of the category, or the one that a project was reached through. */
  async function field(): Promise<string> {
    await ready()
    return (project.value ? path.one?.name : name.value) ?? ''
  }

  async function openChild(child: SubCategory, index: number) {
    marked.value = child
    const { id, name: childName, project_id: project = 0 } = child
    if (project > 0) {
      try {
        storeProjectPath({ ...(await pathHere()), three: { id, index, name: childName, project_id: project } })
      } catch {
        return msg(noAnswer)
      }
      page.push('/pages/goods/project-list')
    } else {
      storeProjectPath({ one: { id: Number(category_id), name: name.value }, two: { id, index, name: childName } })
      page.push('/pages/goods/list', { category_id: id, name: childName })
    }
  }

  /** The path to this category. Who came by a link or from the home tab brings none, or one that leads elsewhere. */
  async function pathHere(): Promise<ProjectPath> {
    const isHere = (entry: { id: number | string }) => isSameId(entry.id, category_id)
    if (path.one && path.two && isHere(path.two)) return path
    const { data: reply } = await withLoading(categoryList)
    for (const { id, name: parent, child = [] } of reply.data ?? []) {
      const index = child.findIndex(isHere)
      if (index >= 0) return { one: { id: Number(id), name: parent }, two: { id: Number(category_id), index, name: name.value } }
    }
    return path
  }

  return { children, project, name, isKnown, marked, ready, field, openChild }
}
