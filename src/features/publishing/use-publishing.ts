import type { HttpReply, Reply } from '@/api/request'
import type { Refused } from '@/api/types/common'
import { confirm, msg, withLoading } from '@/runtime/feedback'
import { isAccepted } from '@/shared/changes/answer'
import { useOnce } from '@/shared/changes/use-once'

/**
 * Sends what somebody wrote; `published` runs once the server has taken it. An answer that got lost is no refusal:
 * whoever tries again hears that it may be there already. `busy` stays until all is over.
 */
export function usePublishing<Sent>(send: (what: Sent) => Promise<HttpReply<Reply>>, published: (what: Sent) => unknown) {
  let isLost = false

  return useOnce(async (what: Sent) => {
    if (isLost && !(await confirm({ title: '提示', text: '刚才没有收到回应，内容可能已经发布。确定再发布一次吗？', confirmText: '再次发布' }))) return
    const reply = await withLoading(
      () =>
        send(what).then(
          ({ data }) => data,
          () => undefined,
        ),
      '发布中',
    )
    isLost = !reply
    if (!reply) return msg('网络异常，可能没有发布成功，请稍后再试', 2500)
    if (!isAccepted(reply)) return msg((reply.data as Refused | null | undefined)?.validate || reply.message || '发布失败', 2500)
    await published(what)
  })
}
