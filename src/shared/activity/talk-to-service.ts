import { utm } from '@/api/user-centre'

import { useSession } from '@/store/session'

/** How the app names itself to the usage beacons. */
const source = 'app'

/** Tells the server what became of an offer to talk. */
export const countServiceTap = (content: 'open' | 'close') =>
  void utm({
    utm: `${source}:click:globalwin:kefu:${content}`,
    utm_source: source,
    utm_medium: 'click',
    utm_campaign: 'globalwin',
    utm_term: 'kefu',
    utm_content: content,
  }).catch(() => {})

/** Opens a chat with customer service, for an offer whose taps are counted. */
export async function talkToService() {
  const { chatWith, consult } = await import('@/shared/chat/open-chat')
  await consult(chatWith.service)
  if (useSession().hasLogin) countServiceTap('open')
}
