/*
 * Joins the threads that share one form with those on answers.
 */
import { answerThreads } from './answer-threads'
import { threads } from './threads'

export const commentEndpoints = [...threads, ...answerThreads]
