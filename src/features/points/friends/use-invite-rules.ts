import { ref, shallowRef, watch } from 'vue'
import { explainMoveData } from '@/api/task-centre'
import type { TextPage } from '@/api/types/common'
import { getStorageSync, setStorage } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { onTitleButton } from '@/runtime/page'
import { answerOf, isAccepted, wordsOf } from '@/shared/changes/answer'
import { oneAtATime } from '@/shared/changes/use-once'
import { useSession } from '@/store/session'

const ask = () => explainMoveData({ code: 'invite_top_right_note' })

/** The rules behind the title bar's button. They open by themselves when this phone has not shown them in these words yet. */
export function useInviteRules() {
  const showed = ref(false)
  const tipsData = shallowRef<TextPage>()

  function open(rules: TextPage) {
    tipsData.value = rules
    showed.value = true
  }

  onTitleButton(
    oneAtATime(async () => {
      const reply = await answerOf(ask())
      if (reply?.data && isAccepted(reply)) open(reply.data)
      else if (reply) msg(wordsOf(reply))
    }),
  )

  async function openWhenNew() {
    const { data: rules } = (await ask()).data
    if (!rules || JSON.stringify(getStorageSync('inviteExplainData')) === JSON.stringify(rules)) return
    open(rules)
    await setStorage('inviteExplainData', rules)
  }
  // Whoever still has to log in has something else to do
  const session = useSession()
  watch(
    () => session.hasLogin,
    (isMember) => isMember && openWhenNew().catch(() => {}),
    { immediate: true },
  )

  return { showed, tipsData }
}
