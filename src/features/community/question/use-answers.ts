import type { Answer } from '@/api/types/content'
import { push } from '@/runtime/navigation'
import { loginPage } from '@/shared/login/login-pages'
import type { Followed } from '@/shared/people/follow'
import { useSession } from '@/store/session'
import { likeAnswer } from './like-answer'

/** What people do with the answers in sight. */
export function useAnswers(answers: () => Answer[]) {
  const session = useSession()

  return {
    async like(answer: Answer) {
      if (!session.hasLogin) return push(loginPage)
      await likeAnswer(answer)
    },
    /** All answers of one person tell the same. */
    follow({ answerer_info: author }: Answer, followed: Followed) {
      for (const answer of answers()) {
        const { id, type } = answer.answerer_info ?? {}
        if (id !== author?.id || type !== author?.type) continue
        answer.user_info = { ...answer.user_info, follow: followed }
      }
    },
  }
}
