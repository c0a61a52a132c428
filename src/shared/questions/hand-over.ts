import type { Id } from '@/api/types/common'
import type { Answer, Question } from '@/api/types/content'
import { getStorageSync, setStorage } from '@/phone/storage'
import { push } from '@/runtime/navigation'

/** No endpoint gives a single question: whoever opens one hands it over. */
const handOver = (question: Question) => void setStorage('questionData', question).catch(() => {})

/** The question with this id, if it is the one that was handed over last. */
export function handedOver(id?: Id): Question | undefined {
  const question = getStorageSync('questionData')
  return question && String(question.id) === String(id) ? question : undefined
}

/** An answer as it stands now: the list from which its question was opened takes it over. */
export function keepAnswer(answer: Answer) {
  const question = getStorageSync('questionData')
  if (question && !Array.isArray(question.answer) && question.answer?.answer_id === answer.answer_id) handOver({ ...question, answer })
}

/** Opens a question with the answer that its card shows, or with all answers. */
export function openQuestion(question: Question, type: 'detail' | 'list') {
  handOver(question)
  push('/pagesA/news-detail/ask-detail', { id: question.id, type })
}

/** Opens the page to write an answer, under the question. */
export function answerQuestion(question: Question) {
  handOver(question)
  push('/pagesA/news-detail/add-answer', { id: question.id })
}
