/*
 * Fetches a partner's mini-program code, has the card drawn with it and offers the result as an
 * object URL to show. The URL lives as long as the card does: it is released when a new card
 * replaces it or the scope ends.
 */
import { onScopeDispose, ref } from 'vue'
import { getMiniProgramQrcode } from '@/api/mini-program-code'
import type { PartnerHome } from '@/api/types/partner'
import { msg, withLoading } from '@/runtime/feedback'
import { isAccepted } from '@/shared/changes/answer'
import { oneAtATime } from '@/shared/changes/use-once'
import { CardFault, drawInvitationCard } from './invitation-card'

/** The card that a partner hands on: its code leads to the page for joining. */
export function useInvitation() {
  const showed = ref(false)
  const canvasSrc = ref('')
  const forget = () => canvasSrc.value && URL.revokeObjectURL(canvasSrc.value)
  onScopeDispose(forget)

  const createCard = oneAtATime(async ({ avatar, name, invite_code }: PartnerHome) => {
    const card = await withLoading(async () => {
      const { data } = await getMiniProgramQrcode({ path: `pagesB/partner/join?code=${invite_code}` })
      if (!isAccepted(data) || !data.data) throw new CardFault('名片生成失败！')
      return drawInvitationCard({ avatar, name, code: data.data })
    }, '生成中...').catch((reason: unknown) => msg(reason instanceof CardFault ? reason.message : '名片生成失败！'))
    if (!card) return
    // Has to run before the assignment, because it reads the old URL from `canvasSrc`; otherwise
    // the old picture would stay in memory.
    forget()
    canvasSrc.value = URL.createObjectURL(card)
    showed.value = true
  })

  return { showed, canvasSrc, createCard }
}
