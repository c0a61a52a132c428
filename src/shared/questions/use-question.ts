import { computed } from 'vue'
import { askAnswerListData } from '@/api/article'
import { usePage } from '@/runtime/page'
import { useHandedRecord } from '@/shared/loading/use-handed-record'

/** The question of this page. No endpoint gives a single one: who came by a notice or a link has it looked for among the latest. */
export function useQuestion() {
  const { query, handed } = usePage('/pagesA/news-detail/ask-detail', '/pagesA/news-detail/add-answer')
  const record = useHandedRecord(
    () => handed.question,
    async () => {
      const { data: reply, ...rest } = await askAnswerListData({ project_id: '', page: 1, per_page: 100 })
      return { ...rest, data: { ...reply, data: reply.data?.data?.find(({ id }) => String(id) === query.id) } }
    },
  )
  return { question: computed(() => record.data), isLooking: computed(() => !record.data && record.state === 'loading') }
}
