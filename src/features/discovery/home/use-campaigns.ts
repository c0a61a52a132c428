import { ref, shallowRef } from 'vue'
import { indexAds } from '@/api/home'
import type { Campaigns } from '@/api/types/home'
import { onShow, onUnload } from '@/runtime/page'
import { heard } from '@/shared/changes/answer'
import { keepFresh } from '@/shared/loading/keep-fresh'
import { twoDigits } from '@/shared/time/dates'

/** Hours, minutes and seconds; whole days are left out. */
export function clockOf(seconds: number) {
  const left = Math.max(Math.floor(seconds), 0)
  return { hour: twoDigits(Math.floor(left / 3600) % 24), minute: twoDigits(Math.floor(left / 60) % 60), second: twoDigits(left % 60) }
}

/** The running campaigns and the time that the flash sale has left. When it is over, the next one is asked for. */
export function useCampaigns() {
  const campaigns = shallowRef<Campaigns>()
  const needTime = ref(clockOf(0))
  const answered = ref(false)
  let timer: ReturnType<typeof setInterval> | undefined
  let asked = 0

  const noteAsked = keepFresh({ isFailed: () => answered.value && !campaigns.value, retry: load })
  async function load() {
    const mine = ++asked
    noteAsked()
    const reply = await heard(indexAds({ key: 'activitys' }))
    if (mine !== asked) return
    answered.value = true
    const running = reply?.code === 0 ? reply.data?.activitys : undefined
    if (!running || !Object.keys(running).length) return
    campaigns.value = running
    clearInterval(timer)
    const left = running.seckill?.expire_time
    if (left === undefined) needTime.value = clockOf(0)
    else countDown(left)
  }

  function countDown(seconds: number) {
    const end = Date.now() + seconds * 1000
    needTime.value = clockOf(seconds)
    timer = setInterval(() => {
      const left = Math.round((end - Date.now()) / 1000)
      // The server gets a moment to close the sale
      if (left > -2) return void (needTime.value = clockOf(left))
      clearInterval(timer)
      void load()
    }, 1000)
  }

  onShow(load)
  onUnload(() => {
    asked++
    clearInterval(timer)
  })

  return { campaigns, needTime, answered }
}
