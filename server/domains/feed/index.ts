/*
 * Joins the endpoint lists of the feed's four parts.
 */
import { landing } from './landing'
import { suggestions } from './suggestions'
import { tabs } from './tabs'
import { wiki } from './wiki'

export const feedEndpoints = [...landing, ...suggestions, ...tabs, ...wiki]
