import { computed, onScopeDispose, reactive, ref } from 'vue'
import { refundOrder } from '@/api/order'
import { msg } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { noAnswer } from '@/shared/answer'
import { chatWith, consult } from '@/shared/chat/open-chat'
import { useOnce } from '@/shared/use-once'
import { useSession } from '@/store/session'
import { groups, ownWords } from './reasons'

/** The form for giving back an order, and the question that stands between it and the server. */
export function useRefund(order_id: string) {
  const group = ref(0)
  /** Every group keeps its own choice and text. */
  const answers = reactive(groups.map(() => ({ reason: 0, text: '' })))
  const answer = computed(() => answers[group.value]!)

  const asked = ref(false)
  /** The server's reason for refusing; empty until it did. */
  const refusal = ref('')
  const question = computed(() =>
    refusal.value ? { text: refusal.value, ltBtn: '取消', rtBtn: '联系客服' } : { text: '商品很抢手哦，真的要退款吗？', ltBtn: '取消', rtBtn: '确定' },
  )

  const page = usePage()
  const session = useSession()
  let closed = false
  onScopeDispose(() => (closed = true))

  function submit() {
    if (answer.value.reason === ownWords && !answer.value.text.trim()) return msg('请描述下您的原因')
    refusal.value = ''
    asked.value = true
  }

  async function send() {
    const { reason, text } = answer.value
    try {
      const { data: reply } = await refundOrder({
        order_id,
        refund_reson: reason,
        order_refunds: '',
        refund_other_reson: reason === ownWords ? text : groups[group.value]?.reasons[reason],
      })
      if (closed) return
      if (reply.message === 'Success') return page.back()
      // The session ended: the form waits for the login
      if (!session.hasLogin) return void (asked.value = false)
      refusal.value = reply.message || '暂时无法退款'
      asked.value = true
    } catch {
      msg(noAnswer)
    }
  }

  const { busy, run: agree } = useOnce(async () => {
    await (refusal.value ? consult(chatWith.service, '', page.redirect) : send())
  })

  return { group, answer, asked, question, busy, submit, agree }
}
