import { computed, ref, shallowRef } from 'vue'
import { lotteryDetail, lotteryLotterys, lotteryShareTimes } from '@/api/lottery'
import type { Reply } from '@/api/request'
import { isSameId } from '@/api/same-id'
import type { Draw } from '@/api/types/campaign'
import type { Id } from '@/api/types/common'
import { vibrateShort } from '@/phone/vibration'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { isAccepted } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { useRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'

/** What a draw can bring; the last two are the app's own. */
export const award = { nothing: 0, dewbit: 1, goods: 2, over: -2, noDraws: -3 }

const overMessage = '活动已结束'

/** One raffle: its prizes, how often somebody may still draw, and what the last draw brought. */
export function useRaffle(id: Id | undefined) {
  const raffle = useRecord(() => lotteryDetail({ id }))
  const prizeList = computed(() => raffle.data?.lotterys ?? [])
  const prizeInfo = shallowRef<Draw>()
  const prizeShow = ref(false)
  const isOver = computed(() => prizeInfo.value?.award_type === award.over)

  /** How many draws the member had before the last change of them, whose answer may have got lost. */
  const drawsBefore = useKept<number | undefined>('draws before', undefined)
  const noteDraws = () => (drawsBefore.value = Number(raffle.data?.lottery_times))

  /** How many more there are since. Rejects while nobody answers. */
  async function newDraws() {
    if (drawsBefore.value === undefined) return 0
    await raffle.load()
    if (raffle.state !== 'ready') throw new Error(raffle.failure)
    return Number(raffle.data?.lottery_times) - drawsBefore.value
  }

  /** The server draws first. `spin` takes the place of the prize on the wheel, or nothing when there is none to go to; the wheel stays locked until then. */
  const { run: draw } = useChange<[spin: (index?: number) => void], Reply<Draw>>({
    rule: 'asks',
    // A second one would spend another draw, also after a reload
    about: () => ['draw', id],
    send() {
      noteDraws()
      return lotteryLotterys({ id, device_id: 2, wechat_name: '你' })
    },
    accepts: (reply) => isAccepted(reply) && !!reply.data,
    isDone: async () => (await newDraws()) < 0,
    async done({ reply }, spin) {
      const drawn = reply?.data
      if (!drawn) {
        msg('已抽奖，奖品请看中奖查询，积分请看明细', 2500)
        // The wheel has not turned: who taps again before they have read this would spend another draw
        await wait(2000)
        return spin()
      }
      prizeInfo.value = drawn
      const index = prizeList.value.findIndex((prize) => isSameId(prize.id, drawn.rid))
      if (index >= 0) return spin(index)
      // The prizes were changed meanwhile, but this one is won
      spin()
      finish()
    },
    async failed({ reply, words }, spin) {
      if (reply) await tellRefusal(reply, words)
      else msg(words, 2500)
      spin()
    },
  })

  async function tellRefusal({ message }: Reply, words: string) {
    if (message === overMessage) return tell(award.over, overMessage)
    await raffle.load()
    // The draw for sharing stays on offer, also for who closed the last result
    if (raffle.state === 'ready' && Number(raffle.data?.lottery_times) <= 0) tell(award.noDraws, '抽奖次数已用完')
    else msg(words)
  }

  function tell(award_type: number, name: string) {
    prizeInfo.value = { rid: 0, award_type, lave_times: 0, name }
    prizeShow.value = true
  }

  /** The wheel stands still: now everybody may know. */
  function finish() {
    prizeShow.value = true
    vibrateShort()
    if (raffle.data && prizeInfo.value) raffle.data = { ...raffle.data, lottery_times: prizeInfo.value.lave_times }
    void raffle.load()
  }

  /** Whoever has shared the raffle may draw once more. */
  const { run: thankForSharing } = useChange({
    rule: 'asks',
    send() {
      noteDraws()
      return lotteryShareTimes({ id })
    },
    isDone: async () => (await newDraws()) > 0,
    done() {
      msg('分享成功，获得一次抽奖机会', 2500)
      prizeShow.value = false
      void raffle.load()
    },
  })

  return { raffle, prizeList, prizeInfo, prizeShow, isOver, draw, finish, thankForSharing }
}
