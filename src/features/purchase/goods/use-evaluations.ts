import { shallowRef } from 'vue'
import { productEvaluateListData } from '@/api/goods'
import type { Id } from '@/api/types/common'
import type { Evaluation } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'

export function useEvaluations(goodsId: Id) {
  const evaluateList = shallowRef<Evaluation[]>()
  let newest = 0

  /** When it fails, the list stays as it was, or empty. */
  async function load() {
    const mine = ++newest
    const reply = await productEvaluateListData({ goods_id: goodsId }).catch(() => undefined)
    if (mine === newest) evaluateList.value = reply?.data.data?.data ?? evaluateList.value ?? []
  }

  /** The list tells anew how often each one is liked. */
  async function clickLike(evaluation: Evaluation) {
    // It came with the rows, which the page shows later than itself
    const { likeEvaluation } = await import('@/shared/evaluations/like')
    const state = await likeEvaluation(evaluation)
    if (!state) return
    evaluateList.value = evaluateList.value?.map((row) => (row.id === evaluation.id ? { ...row, ...state } : row))
    msg(state.isLike ? '点赞成功' : '取消点赞')
    await load()
  }

  return { evaluateList, load, clickLike }
}
