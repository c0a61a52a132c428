/*
 * Prepares one GET sender on import; calling it sends the request.
 */
import { get } from './request'

export const associativeSearch = get('/associative_search/index')
