import type { Endpoint } from '../../frame/endpoints'
import { hot } from './hot'
import { results } from './results'
import { suggestions } from './suggestions'

export const search: Endpoint[] = [...hot, ...results, suggestions]
