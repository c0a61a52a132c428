import type { Endpoint } from '../../frame/endpoints'
import { lists } from './lists'
import { reading } from './reading'

export const articleEndpoints: Endpoint[] = [...reading, ...lists]
