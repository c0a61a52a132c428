import { computed, onScopeDispose, ref, watch } from 'vue'
import { indexAds } from '@/api/home'
import { onShow } from '@/runtime/page'
import { useRecord } from '@/shared/loading/use-record'
import { twoDigits } from '@/shared/time/dates'

/** Hours, minutes and seconds; whole days are left out. */
export function clockOf(seconds: number) {
  const left = Math.max(Math.floor(seconds), 0)
  return { hour: twoDigits(Math.floor(left / 3600) % 24), minute: twoDigits(Math.floor(left / 60) % 60), second: twoDigits(left % 60) }
}

/** The running campaigns and the time that the flash sale has left. When it is over, the next one is asked for. */
export function useCampaigns() {
  const record = useRecord(() => indexAds({ key: 'activitys' }), { immediate: false })
  const needTime = ref(clockOf(0))
  const answered = ref(false)
  let timer: ReturnType<typeof setInterval> | undefined

  function countDown(seconds: number) {
    const end = Date.now() + seconds * 1000
    needTime.value = clockOf(seconds)
    timer = setInterval(() => {
      const left = Math.round((end - Date.now()) / 1000)
      // The server gets a moment to close the sale
      if (left > -2) return void (needTime.value = clockOf(left))
      clearInterval(timer)
      void record.load()
    }, 1000)
  }

  watch(
    () => record.data?.activitys.seckill,
    (sale) => {
      clearInterval(timer)
      if (sale?.expire_time !== undefined) countDown(sale.expire_time)
    },
  )
  watch(
    () => record.state,
    (state) => (answered.value ||= state !== 'loading'),
  )

  onShow(record.load)
  onScopeDispose(() => clearInterval(timer))

  return { campaigns: computed(() => record.data?.activitys), needTime, answered }
}
