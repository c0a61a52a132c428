/*
 * Fetches a project's wiki on demand and holds it together with the flag that shows it; an empty
 * or failed reply ends in a message.
 */
import { ref, shallowRef } from 'vue'
import { getProjectWiki } from '@/api/project-wiki'
import type { Wiki } from '@/api/types/category'
import type { Id } from '@/api/types/common'
import { msg, withLoading } from '@/runtime/feedback'
import { noAnswer } from '@/shared/changes/answer'

/** The encyclopaedia's page of a project, over the goods. It opens when it is there. */
export function useWiki() {
  const isWiki = ref(false)
  const projectWikiData = shallowRef<Wiki>()

  async function changeProjectWiki(project: Id | undefined) {
    try {
      const { data: reply } = await withLoading(() => getProjectWiki({ id: project }), '')
      if (!reply.data) return msg(reply.message || '暂无该项目的百科')
      // Set before the flag, so that whatever opens on isWiki finds its content. A failure leaves
      // both as they were.
      projectWikiData.value = reply.data
      isWiki.value = true
    } catch {
      msg(noAnswer)
    }
  }

  return { isWiki, projectWikiData, changeProjectWiki }
}
