import { computed, ref, shallowRef, watch } from 'vue'
import { giftpackageHome, mallRegister } from '@/api/home'
import { getMyDetails } from '@/api/user-centre'
import { removeStorage, setStorage } from '@/phone/storage'
import { msg, showLoading, withLoading } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { onUnload, usePage } from '@/runtime/page'
import { setTabBarShown } from '@/runtime/tab-bar'
import { noAnswer, wordsOf } from '@/shared/changes/answer'
import { useSession } from '@/store/session'

/** Where the login pages go on after a login that began here. */
const afterLogin = { taskCentre: '1', giftPack: '3' }

/**
 * Greets new users once a run, and offers everybody else the gift pack that the server has for them.
 * The picture stays out of sight while `busy`: one question at a time.
 */
export function useWelcome(busy = () => false) {
  const session = useSession()
  const page = usePage()
  const newUser = ref(false)
  const pack = shallowRef<{ id: number; image_url: string }>()
  const image = computed(() => {
    if (busy()) return undefined
    return newUser.value ? 'dalibao.png' : pack.value?.image_url
  })
  /** Its code and its picture are there. Either may get lost on its way. */
  const stands = ref(false)
  /** The greeting takes the whole screen, and nothing but the greeting can be tapped. */
  const greeting = computed(() => newUser.value && stands.value && image.value !== undefined)

  async function greet() {
    newUser.value = session.isFastLogin && (await isNewUser())
    if (newUser.value) return
    const { data: reply } = await giftpackageHome()
    if (reply.code === 0 && reply.data?.id) pack.value = reply.data
  }

  const isNewUser = () =>
    mallRegister().then(
      ({ data: reply }) => reply.code === 0 && reply.data?.code === 0,
      () => false,
    )

  function close() {
    newUser.value = false
    pack.value = undefined
    stands.value = false
    session.setFastLogin()
  }

  /** Goes to the task centre or the gift pack, for a guest by way of a login. */
  async function accept() {
    const couponId = newUser.value ? undefined : pack.value?.id
    const follow = () => (couponId === undefined ? push('/pagesA/task-center/index') : push('/pagesA/gift-pack/gift-pack', { couponId }))
    try {
      const { data: reply } = await withLoading(() => getMyDetails(), '')
      session.setFastLogin()
      if (reply.code === 0) return void follow()
      if (reply.code !== 401) return msg(wordsOf(reply))

      // The login pages read where to go on. The one-tap screen only closes again, and leaves this page in sight.
      if (couponId !== undefined) await setStorage('couponId', couponId)
      await setStorage('intoType', couponId === undefined ? afterLogin.taskCentre : afterLogin.giftPack)
      const { startLogin } = await import('@/shared/login/guard')
      showLoading({ title: '' })
      await startLogin()
      if (!page.shown.value) return
      await removeStorage('intoType')
      if (session.hasLogin) follow()
    } catch {
      msg(noAnswer)
    }
  }

  // The tab bar belongs to all tabs: it hides only while this one shows
  watch(() => !(greeting.value && page.shown.value), setTabBarShown)
  onUnload(() => setTabBarShown(true))

  return { greeting, stands, image, greet: () => greet().catch(() => {}), accept, close }
}
