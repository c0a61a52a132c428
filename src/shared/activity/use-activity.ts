import { shallowRef } from 'vue'
import { getActitiveIconData, getGlobalWndow } from '@/api/goods'
import type { Id } from '@/api/types/common'
import type { FloatingWindow } from '@/api/types/goods'
import { readLocation } from '@/shared/location/record'
import { openLink } from '@/shared/links/open-link'
import { useSession } from '@/store/session'

/** Few people tap it. */
const service = () => import('./talk-to-service')

const freshFor = 60_000
let latest: { of: string; at: number; answer: ReturnType<typeof getGlobalWndow> } | undefined

/** Nearly every page shows it: whoever goes through many of them asks once a minute. */
async function globalWindow(city_id?: Id) {
  const of = `${city_id} ${useSession().access_token}`
  if (latest?.of !== of || performance.now() - latest.at > freshFor) latest = { of, at: performance.now(), answer: getGlobalWndow({ city_id }) }
  const asked = latest
  try {
    return await asked.answer
  } catch (reason) {
    if (latest === asked) latest = undefined
    throw reason
  }
}

/** The floating picture that the server has for the current city, asked for once when the page opens. */
export function useActivity(indexActivity: boolean) {
  const activity = shallowRef<FloatingWindow>()
  let failed = false

  async function ask() {
    const city = readLocation()?.code
    const { data: reply } = await (indexActivity ? getActitiveIconData({ city_id: city }) : globalWindow(city))
    if (reply.code === 0 && reply.data?.is_show === true) activity.value = reply.data
  }

  async function open() {
    const { url = '', title = '' } = activity.value ?? {}
    if (!url.startsWith('/pages/notice/chat')) return openLink(url, title)
    await (await service()).talkToService()
  }

  function close() {
    activity.value = undefined
    void service().then(({ countServiceTap }) => countServiceTap('close'))
  }

  async function load() {
    failed = false
    await ask().catch(() => (failed = true))
  }
  void load()

  return { activity, open, close, retry: () => void (failed && load()) }
}
