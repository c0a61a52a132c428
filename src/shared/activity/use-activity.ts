import { shallowRef } from 'vue'
import { getActitiveIconData, getGlobalWndow } from '@/api/goods'
import type { FloatingWindow } from '@/api/types/goods'
import { readLocation } from '@/shared/location/record'
import { openLink } from '@/shared/links/open-link'
import { countServiceTap, talkToService } from './talk-to-service'

/** The floating picture that the server has for the current city, asked for once when the page opens. */
export function useActivity(indexActivity: boolean) {
  const activity = shallowRef<FloatingWindow>()
  let failed = false

  async function ask() {
    const city = readLocation()
    const endpoint = indexActivity ? getActitiveIconData : getGlobalWndow
    const { data: reply } = await endpoint({ city_id: city?.code })
    if (reply.code === 0 && reply.data?.is_show === true) activity.value = reply.data
  }

  async function open() {
    const { url = '', title = '' } = activity.value ?? {}
    if (!url.startsWith('/pages/notice/chat')) return openLink(url, title)
    await talkToService()
  }

  function close() {
    activity.value = undefined
    countServiceTap('close')
  }

  async function load() {
    failed = false
    await ask().catch(() => (failed = true))
  }
  void load()

  return { activity, open, close, retry: () => void (failed && load()) }
}
