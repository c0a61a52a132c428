/*
 * Ties one evaluation's id to the four calls with which the shared comment source lists, sends,
 * removes and likes comments.
 */
import { addCommentData, commentListData, delCommentData, likeCommentData } from '@/api/goods'
import type { Id } from '@/api/types/common'
import { standardSource } from '@/shared/comments/standard-source'

export const evaluationComments = (id: Id) =>
  standardSource({ id }, { list: commentListData, send: addCommentData, remove: delCommentData, like: likeCommentData })
