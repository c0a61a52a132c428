import type { Endpoint } from '../../frame/endpoints'
import { landing } from './landing'
import { suggestions } from './suggestions'
import { tabs } from './tabs'
import { wiki } from './wiki'

export const feedEndpoints: Endpoint[] = [...landing, ...suggestions, ...tabs, ...wiki]
