import { productEvaluateListData } from '@/api/goods'
import type { Id } from '@/api/types/common'
import type { Evaluation } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { useRecord } from '@/shared/loading/use-record'

export function useEvaluations(goodsId: Id) {
  const evaluations = useRecord(() => productEvaluateListData({ goods_id: goodsId }), { immediate: false, once: true })

  /** The list tells anew how often each one is liked. */
  async function clickLike(evaluation: Evaluation) {
    // It came with the rows, which the page shows later than itself
    const { likeEvaluation } = await import('@/shared/evaluations/like')
    const state = await likeEvaluation(evaluation)
    if (!state) return
    const { data: page } = evaluations
    if (page) evaluations.data = { ...page, data: page.data.map((row) => (row.id === evaluation.id ? { ...row, ...state } : row)) }
    msg(state.isLike ? '点赞成功' : '取消点赞')
    await evaluations.load()
  }

  return { evaluations, clickLike }
}
