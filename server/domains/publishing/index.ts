import type { Endpoint } from '../../frame/endpoints'
import { articlePublishing } from './articles'

export const publishing: Endpoint[] = [...articlePublishing]
