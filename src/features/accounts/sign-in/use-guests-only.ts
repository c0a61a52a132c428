import { onMounted } from 'vue'
import { switchTab } from '@/runtime/navigation'
import { useSession } from '@/store/session'
import { home } from './use-arrival'

/** Whoever is logged in has nothing to do on this page. */
export function useGuestsOnly() {
  onMounted(() => {
    if (useSession().hasLogin) switchTab(home)
  })
}
