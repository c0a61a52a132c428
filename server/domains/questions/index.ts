/*
 * Serves approved questions, their answers and single answers, and takes new answers from members.
 * The lists filter and sort records first, cut out a page, and have rows.ts write just that page.
 * A new answer is stored with is_audit 0 and joins the lists only when the callback given to
 * askForReview approves it.
 */
import { get, post, signedIn } from '../../frame/endpoints'
import { invalid, ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { tellOfAnswer } from '../../records/echoes'
import { notify } from '../../records/notifications'
import { answerFor, answers, questions } from '../../records/questions'
import { askForReview } from '../../records/reviews'
import { answerRow, answersTo, orders, questionRow } from './rows'

/**
 * Used both for the check and in its message, so the two agree.
 */
const longestAnswer = 1000

export const questionEndpoints = [
  post('/v1/questions/list', (call) => {
    const { world, params } = call
    const project = params.number('project_id')
    // Project 0 keeps the questions of all categories.
    const rows = questions(world)
      .all.filter(({ is_audit, project_category_id }) => is_audit && (!project || project_category_id === project))
      .toSorted((one, other) => other.created_at - one.created_at)
    const page = pageOf(rows, params)
    return pagedInside(withRows(page, (question) => questionRow(call, question)))
  }),

  get('/v1/questions/:id/answers/:order_by', (call) => {
    const { world, params } = call
    // Whatever order_by says, anything but "latest" sorts by likes.
    const rows = answersTo(world, params.number('id')).toSorted(orders(world)[params.text('order_by') === 'latest' ? 'latest' : 'hot'])
    const page = pageOf(rows, params)
    return pagedInside(withRows(page, (answer) => answerRow(call, answer)))
  }),

  get('/v1/answers/:id', (call) => {
    const answer = answerFor(call, call.params.number('id'))
    return answer ? ok(answerRow(call, answer)) : refuse('该回答不存在或已删除')
  }),

  post(
    '/v1/questions/answer',
    signedIn(({ world, userId, params }) => {
      const question = questions(world).find(params.number('question_id'))
      const content = params.text('content')
      // One check covers a question that does not exist and one that is not approved, with the
      // same message for both. After it, question is known to be there.
      if (!question?.is_audit) return invalid('该问题不存在或已删除')
      if (!content) return invalid('请输入回答内容')
      // Array.from splits by code points, so an emoji that takes two UTF-16 units counts once;
      // length on the string would count it twice.
      if (Array.from(content).length > longestAnswer) return invalid(`回答内容不能超过${longestAnswer}个字`)

      // Type 3 is carried over from the account; every other account, or none, answers as 0.
      const written = { question_id: question.id, answerer: { type: accountOf(world, userId)?.type === 3 ? 3 : 0, id: userId }, content }
      const answer = answers(world).add({
        ...written,
        images: [],
        is_audit: 0,
        earlier_likes: 0,
        created_at: world.now(),
      })
      // A refusal arrives as its text, and approval as nothing. The asker's side is told through
      // tellOfAnswer only on approval, while the answerer gets a notice either way.
      askForReview(world, (refusal) => {
        answer.is_audit = Number(!refusal)
        if (!refusal) tellOfAnswer(world, userId, question.id)
        const outcome = refusal ? `没有通过审核：${refusal}` : '通过了审核。'
        notify(world, userId, { notification_type: 'content', content: `你对“${question.content}”的回答${outcome}` })
      })
      return ok()
    }),
  ),
]
