import { shallowRef } from 'vue'
import { likeEvaluateData, productEvaluateListData } from '@/api/goods'
import type { Id } from '@/api/types/common'
import type { Evaluation } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { noAnswer } from '@/shared/answer'

export function useEvaluations(goodsId: Id) {
  const evaluateList = shallowRef<Evaluation[]>()
  let newest = 0

  /** When it fails, the list stays as it was, or empty. */
  async function load() {
    const mine = ++newest
    const reply = await productEvaluateListData({ goods_id: goodsId }).catch(() => undefined)
    if (mine === newest) evaluateList.value = reply?.data.data?.data ?? evaluateList.value ?? []
  }

  let sending = false

  /** Likes the evaluation or takes the like back: the server says which it was. */
  async function clickLike({ id }: Evaluation) {
    if (sending) return
    sending = true
    try {
      const { data: reply } = await likeEvaluateData({ id })
      if (!reply.data) return msg(reply.message)
      msg(reply.data.isLike ? '点赞成功' : '取消点赞')
      await load()
    } catch {
      msg(noAnswer)
    } finally {
      sending = false
    }
  }

  return { evaluateList, load, clickLike }
}
