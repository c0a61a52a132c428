/*
 * Joins the search endpoints into one list; `suggestions` is a single endpoint, so it is not
 * spread.
 */
import { hot } from './hot'
import { results } from './results'
import { suggestions } from './suggestions'

export const search = [...hot, ...results, suggestions]
