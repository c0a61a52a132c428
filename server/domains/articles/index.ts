/*
 * Joins the endpoints for reading articles with those for listing them.
 */
import { lists } from './lists'
import { reading } from './reading'

export const articleEndpoints = [...reading, ...lists]
