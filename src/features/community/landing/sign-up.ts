import type { LandingForm } from '@/api/types/content'
import type { Rule } from '@/shared/forms/use-faults'

type Question = NonNullable<LandingForm['forms']>[number]

/** What is typed and chosen: for each question the place of the chosen option, or the places of several. */
export type SignUpDraft = { name: string; phone: string } & Record<`question${number}`, number | number[]>

const takesSeveral = ({ form_type }: Question) => form_type?.name === '复选'

/** Where only one can be chosen, the first one is. */
export const newDraft = (questions: readonly Question[]): SignUpDraft => ({
  name: '',
  phone: '',
  ...Object.fromEntries(questions.map((question, place) => [`question${place}`, takesSeveral(question) ? [] : 0])),
})

/** These pages call back, and the callers reach no other numbers. */
const isReachable = (phone: string) => /^1[34578]\d{9}$/.test(phone)

export const rulesOf = (questions: readonly Question[]): Rule<SignUpDraft>[] => [
  ...questions.map(({ title }, place) => [`question${place}`, `请选择${title}`] as const),
  ['name', '请输入姓名', ({ name }) => !name.trim()],
  ['phone', '请输入正确的手机号码', ({ phone }) => !isReachable(phone)],
]

/** Each answer goes under the name of its question's kind. */
export const answersOf = (questions: readonly Question[], draft: SignUpDraft) =>
  questions.map((question, place) => {
    const chosen = draft[`question${place}`]
    const options = question.item ?? []
    return Array.isArray(chosen)
      ? { title: '复选', value: options.filter((_, option) => chosen.includes(option)) }
      : { title: '单选', value: options[chosen ?? 0] ?? '' }
  })
