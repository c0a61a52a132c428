import { computed } from 'vue'
import { askAnswerListData } from '@/api/article'
import type { Id } from '@/api/types/common'
import type { Question } from '@/api/types/content'
import { push } from '@/runtime/navigation'
import { handOver, openWith } from '@/shared/hand-over/hand-over'
import { useHandedRecord } from '@/shared/hand-over/use-handed-record'

const openedQuestion = handOver<Question>()

/** Opens a question with the answer that its card shows, or with all answers. */
export const openQuestion = (question: Question, type: 'detail' | 'list', open: (...to: Parameters<typeof push>) => unknown = push) =>
  openWith(openedQuestion, question, () => open('/pagesA/news-detail/ask-detail', { id: question.id, type }))

/** Opens the page to write an answer, under the question if it is known. */
export const answerQuestion = (id: Id, question?: Question) => openWith(openedQuestion, question, () => push('/pagesA/news-detail/add-answer', { id }))

/** The question of this page. No endpoint gives a single one: who came by a notice or a link has it looked for among the latest. */
export function useQuestion(id: Id) {
  const record = useHandedRecord(openedQuestion, async () => {
    const { data: reply, ...rest } = await askAnswerListData({ project_id: '', page: 1, per_page: 100 })
    return { ...rest, data: { ...reply, data: reply.data?.data?.find((question) => String(question.id) === String(id)) } }
  })
  return { question: computed(() => record.data), isLooking: computed(() => !record.data && record.state === 'loading') }
}
