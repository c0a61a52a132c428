/*
 * Keeps questions and their answers in two tables for each world. The content file nests answers
 * in their questions; here they become rows of their own, tied by question_id. Both tables turn
 * ages into fixed times as they are built. Readers get single answers through answerFor, which
 * holds back what is not approved.
 */
import questionSeeds from '../content/questions.json' with { type: 'json' }
import { perWorld } from '../world'
import { accountOf } from './accounts'
import { doctorBrief } from './doctors'
import { popularity, type Reader } from './reader'
import { seeded, Table, without } from './table'
import { daysAgo, minutesAgo } from './times'

export interface Question {
  id: number
  user_id: number
  anonymous: number
  /** A category of the third level. */
  project_category_id: number
  content: string
  description: string
  images: string[]
  /** 1 approved, 0 waiting: then nobody sees it yet. */
  is_audit: number
  /** Milliseconds. */
  created_at: number
}

export interface Answer {
  id: number
  question_id: number
  answerer: Answerer
  content: string
  images: string[]
  /** As that of its question. */
  is_audit: number
  earlier_likes: number
  /** Milliseconds. */
  created_at: number
}

export interface Answerer {
  /** 0 member, 2 doctor, 3 self-media. */
  type: number
  /**
   * A doctor's id if the type is 2, otherwise an account's: the same number can mean two people.
   */
  id: number
}

/**
 * The nested answers are left out here, as the other table has them.
 */
export const questions = seeded(questionSeeds, (seed, world): Question => ({
  ...without(seed, 'days_ago', 'answers'),
  images: [],
  is_audit: 1,
  created_at: daysAgo(world, seed.days_ago),
}))

export const answers = perWorld(
  (world) =>
    new Table(
      questionSeeds.flatMap((question) =>
        question.answers.map(({ id, answerer_info, content, minutes_ago }): Answer => ({
          id,
          question_id: question.id,
          answerer: answerer_info,
          content,
          images: [],
          is_audit: 1,
          earlier_likes: popularity(id, 90),
          created_at: minutesAgo(world, minutes_ago),
        })),
      ),
    ),
)

/** Nobody reads an answer before it was approved. */
export function answerFor({ world }: Pick<Reader, 'world'>, id: number): Answer | undefined {
  // A waiting answer looks just like one that does not exist.
  const answer = answers(world).find(id)
  return answer?.is_audit ? answer : undefined
}

/** Name and picture of whoever answered. */
export function answererBrief(reader: Reader, { type, id }: Answerer) {
  const found = type === 2 ? doctorBrief(reader, id) : accountOf(reader.world, id)
  return { type, id, name: found?.name ?? '已注销用户', avatar: found?.avatar ?? '' }
}
