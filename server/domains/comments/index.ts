import type { Endpoint } from '../../frame/endpoints'
import { answerThreads } from './answer-threads'
import { threads } from './threads'

export const commentEndpoints: Endpoint[] = [...threads, ...answerThreads]
