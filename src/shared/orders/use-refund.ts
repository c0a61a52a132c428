import { computed, ref, toRef } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import type { RefundForm } from '@/api/types/order'
import { msg } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { noAnswer } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { chatWith, consult } from '@/shared/chat/open-chat'
import { useDraft } from '@/shared/forms/use-draft'
import { useOnce } from '@/shared/changes/use-once'
import { useSession } from '@/store/session'
import { orderStatus } from './order-state'

/** Why an order is given back. */
export interface RefundAnswer {
  /** Who is the cause. */
  type: Id
  reason: Id
  /** The reason in words: the person's own, or the chosen one's. */
  text: string
  isOwnText: boolean
}

export interface RefundOptions {
  orderId: Id
  /** Causes, and for each the reasons to choose from. */
  form: Pick<RefundForm, 'refund_reson_type' | 'refund_reson'> & { note: Pick<RefundForm['note'], 'refundtips'> }
  /** The reason that is told in own words. */
  ownWords: Id
  /** Asks the server for the money. */
  file: (answer: RefundAnswer) => Promise<HttpReply<Reply>>
  /** How the order stands now, by its number. */
  stateNow: () => Promise<number | undefined>
  /** For a server that says in a way of its own that the refund is on its way. */
  accepts?: (reply: Reply) => boolean
  onFiled: () => unknown
}

/** The form for giving back an order, and the question that stands between it and the server. */
export function useRefund({ orderId, form, ownWords, file, stateNow, accepts, onFiled }: RefundOptions) {
  // Without causes to choose from there is still one to give the order back for
  const types = form.refund_reson_type?.length ? form.refund_reson_type : [{ value: '', name: '' }]
  const draft = useDraft(() => ({
    type: types[0]?.value ?? '',
    /** Every cause keeps its own choice and text. */
    answers: types.map((_, index) => ({ reason: form.refund_reson?.[index]?.[0]?.value ?? '', text: '' })),
  }))
  const index = computed(() =>
    Math.max(
      types.findIndex(({ value }) => value === draft.type),
      0,
    ),
  )
  const answer = computed(() => draft.answers[index.value]!)
  const reasons = computed(() => form.refund_reson?.[index.value] ?? [])
  const isOwnText = computed(() => answer.value.reason === ownWords)

  const asked = ref(false)
  /** The server's reason for refusing; empty until it did. */
  const refusal = ref('')
  const question = computed(() =>
    refusal.value
      ? { text: refusal.value, ltBtn: '取消', rtBtn: '联系客服' }
      : { text: form.note.refundtips || '真的要退款吗？', ltBtn: '取消', rtBtn: '确定' },
  )

  const page = usePage()
  const session = useSession()

  function submit() {
    if (isOwnText.value && !answer.value.text.trim()) return msg('请描述下您的原因')
    refusal.value = ''
    asked.value = true
  }

  const { run: send } = useChange({
    rule: 'asks',
    // Filed again after a reload, it would be refused
    about: () => ['refund', orderId],
    send: file,
    accepts,
    refusal: () => '暂时无法退款',
    isDone: async () => (await stateNow()) === orderStatus.refund,
    done: onFiled,
    failed({ reply, words }) {
      // The session ended: the form waits for the login
      if (!session.hasLogin) return void (asked.value = false)
      // Whoever tries again is told at once if it was filed
      if (!reply) return msg(noAnswer)
      refusal.value = words
      asked.value = true
    },
  })

  function chosen(): RefundAnswer {
    const { reason, text } = answer.value
    const name = reasons.value.find(({ value }) => value === reason)?.name ?? ''
    return { type: draft.type, reason, text: isOwnText.value ? text : name, isOwnText: isOwnText.value }
  }

  const { busy, run: agree } = useOnce<[], unknown>(() => (refusal.value ? consult(chatWith.service, '', page.redirect) : send(chosen())))

  return { type: toRef(draft, 'type'), answer, reasons, isOwnText, asked, question, busy, submit, agree }
}
