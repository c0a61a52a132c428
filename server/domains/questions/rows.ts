/*
 * Turns records of questions and answers into the rows that the API sends. Everything starts from
 * answersTo, which lets only approved answers through, so neither lists nor counts reveal a
 * pending one. questionRow sorts them with the hot order, features the first and sums up the rest;
 * answerRow writes a single answer as the given reader sees it, with their own like and follow.
 */
import type { Question as QuestionRecord, Answer as AnswerRecord } from '@/api/types/content'
import { accountOf } from '../../records/accounts'
import { findCategory } from '../../records/categories'
import { commentsOn } from '../../records/comments'
import { followKinds, isMarked, likesOf } from '../../records/marks'
import { answererBrief, answers, type Answer, type Question } from '../../records/questions'
import type { Reader } from '../../records/reader'
import { dateTimeText } from '../../records/times'
import type { World } from '../../world'

export const answersTo = (world: World, questionId: number): Answer[] =>
  answers(world).all.filter(({ question_id, is_audit }) => question_id === questionId && is_audit)

/**
 * Takes the world because likes are counted there. For hot, 5 likes against 3 gives -2 and puts
 * the 5 first; equal likes give 0, and the newer answer then goes first.
 */
export function orders(world: World) {
  const latest = (one: Answer, other: Answer) => other.created_at - one.created_at
  return { latest, hot: (one: Answer, other: Answer) => likesOf(world, 'answer', other) - likesOf(world, 'answer', one) || latest(one, other) }
}

export function answerRow(reader: Reader, answer: Answer): AnswerRecord {
  const { world, userId } = reader
  // The type decides what kind of account a follow mark is looked up for; a type without an entry
  // in followKinds is taken as a user.
  const { type, id } = answer.answerer
  return {
    answer_id: answer.id,
    content: answer.content,
    comment_count: commentsOn(world, 'answer', answer.id).length,
    like_count: likesOf(world, 'answer', answer),
    answerer_info: answererBrief(reader, answer.answerer),
    user_info: {
      like: Number(isMarked(world, 'like', userId, 'answer', answer.id)),
      follow: Number(isMarked(world, 'follow', userId, followKinds[type] ?? 'user', id)),
    },
  }
}

/** An empty list stands where there is no record. */
const nobody = [] as unknown as undefined

/**
 * The place in the list is the number stored with the account. 0, or a number beyond the list,
 * ends as an empty text.
 */
const sexes = ['', '男', '女']

/** A question with the answer that people liked best, and who else answered. */
export function questionRow(reader: Reader, question: Question): QuestionRecord {
  const { world } = reader
  const { id, content, description, anonymous, project_category_id } = question
  // For an anonymous question the account is not even looked up, so the sex stays empty along with
  // the name.
  const asker = anonymous ? undefined : accountOf(world, question.user_id)
  // Without answers featured is undefined and others is empty, and both fields become the empty
  // list. With seven, one is featured, three of the others show their avatars, and count says 6.
  const [featured, ...others] = answersTo(world, id).toSorted(orders(world).hot)
  return {
    id,
    content,
    description,
    project_category_name: findCategory(project_category_id)?.name ?? '',
    created_at: dateTimeText(question.created_at).slice(0, -3),
    user_info: { username: anonymous ? '匿名用户' : (asker?.name ?? '已注销用户'), sex: sexes[asker?.info.sex ?? 0] ?? '' },
    answer: featured ? answerRow(reader, featured) : nobody,
    other_commenter: others.length
      ? { avatars: others.slice(0, 3).map(({ answerer }) => answererBrief(reader, answerer).avatar), count: others.length }
      : nobody,
  }
}
