import { computed, ref, shallowRef, watch } from 'vue'
import { getFaq } from '@/api/doctor'
import { getGoodsList } from '@/api/goods'
import { userTimeline, type MicroblogPost } from '@/api/microblog'
import { onShow } from '@/runtime/page'
import { useRecord } from '@/shared/loading/use-record'
import { useDoctor } from './use-doctor'

/** A doctor with everything that the profile tells. What can't be loaded is left out until somebody comes back. */
export function useProfile() {
  const { id, record, doctor, followed } = useDoctor()
  const goods = useRecord(() => getGoodsList({ doctor_id: id, category_id: 0, page: 1, limit: 10 }), { once: true })
  const groups = useRecord(() => getFaq(), { once: true })

  /** Most doctors have none. */
  const token = () => doctor.value && (doctor.value.weibo_access_token ?? '')
  /** Unknown until the microblog has answered. */
  const posts = shallowRef<MicroblogPost[]>()
  /** Whether all parts have come or are known to be missing. */
  const isWhole = ref(false)
  async function loadPosts() {
    const access_token = token()
    posts.value = access_token ? await userTimeline({ access_token }).catch(() => undefined) : []
    isWhole.value = true
  }
  // Most doctors write nowhere else
  watch(
    () => doctor.value && (token() ?? ''),
    (known) => known !== undefined && loadPosts(),
  )
  onShow(() => void (token() && !posts.value && loadPosts()))

  return {
    record,
    doctor,
    followed,
    isWhole: computed(() => isWhole.value && [goods, groups].every(({ data, state }) => data || state !== 'loading')),
    posts: computed(() => posts.value ?? []),
    goods: computed(() => goods.data ?? []),
    faq: computed(() => (groups.data ?? []).flatMap(({ faq }) => faq ?? [])),
  }
}
