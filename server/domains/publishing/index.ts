import type { Endpoint } from '../../frame/endpoints'
import { articlePublishing } from './articles'
import { asking } from './questions'

export const publishing: Endpoint[] = [...articlePublishing, ...asking]
