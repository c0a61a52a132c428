import type { AdItem } from '@/api/types/common'
import type { CategoryIcon } from '@/api/types/home'
import { hideLoading, msg, showLoading } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { noAnswer } from '@/shared/changes/answer'
import { openLink } from '@/shared/links/open-link'
import { useSession } from '@/store/session'

/** Where the categories and advertisements of the home tab lead. Login and chat are loaded when somebody wants them. */
export function useEntries() {
  const session = useSession()

  async function login() {
    showLoading({ title: '' })
    const { startLogin } = await import('@/shared/login/guard')
    await startLogin()
  }

  async function talkToService() {
    const { chatWith, consult } = await import('@/shared/chat/open-chat')
    await consult(chatWith.service)
  }

  const told = (work: () => Promise<void>) => () =>
    void work().catch(() => {
      hideLoading()
      msg(noAnswer)
    })
  const startLogin = told(login)
  const startChat = told(talkToService)

  function openCategory({ id, name }: CategoryIcon) {
    if (name === '口腔专区') push('/pagesC/oral/index')
    else if (name !== '生活美容') push('/pages/goods/list', { category_id: id, name })
    else if (session.hasLogin) push('/pagesC/life-beauty/index')
    else startLogin()
  }

  const openAd = ({ url, title }: AdItem) => void openLink(url, title)

  /** An entry without a title is customer service. */
  const openIconAd = (ad: AdItem) => (ad.title ? openAd(ad) : startChat())

  return { startLogin, openCategory, openAd, openIconAd }
}
