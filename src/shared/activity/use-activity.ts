import { shallowRef } from 'vue'
import { getActitiveIconData, getGlobalWndow } from '@/api/goods'
import type { FloatingWindow } from '@/api/types/goods'
import { utm } from '@/api/user-centre'
import { source } from '@/shared/globals'
import { readLocation } from '@/shared/location/record'
import { openLink } from '@/shared/open-link'
import { useSession } from '@/store/session'

const track = (content: 'open' | 'close') =>
  void utm({
    utm: `${source}:click:globalwin:kefu:${content}`,
    utm_source: source,
    utm_medium: 'click',
    utm_campaign: 'globalwin',
    utm_term: 'kefu',
    utm_content: content,
  }).catch(() => {})

/** What floats over a page, for the city that is set when the page opens. */
export function useActivity(indexActivity: boolean) {
  const session = useSession()
  const activity = shallowRef<FloatingWindow>()

  async function load() {
    const city = readLocation()
    const ask = indexActivity ? getActitiveIconData : getGlobalWndow
    const { data: reply } = await ask(city ? { city_id: city.code } : {})
    if (reply.code === 0 && reply.data?.is_show === true) activity.value = reply.data
  }

  async function open() {
    const { url = '', title = '' } = activity.value ?? {}
    if (!url.startsWith('/pages/notice/chat')) return openLink(url, title)
    const { chatWith, consult } = await import('@/shared/chat/open-chat')
    await consult(chatWith.service)
    if (session.hasLogin) track('open')
  }

  function close() {
    activity.value = undefined
    track('close')
  }

  load().catch(() => {})
  return { activity, open, close }
}
