import { post } from './request'

/** With `prepare` 1: the review's form; else it files the review, and `good_id` is the goods. */
export const appraiseCreate = post('/good/appraise/create')
