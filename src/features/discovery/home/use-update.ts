import { ref } from 'vue'
import { versionGet } from '@/api/home'
import { appVersion } from '@/api/request'
import { getStorageSync, setStorage } from '@/phone/storage'

/** Offers a newer version of the app, until the offer is turned down for the version that runs. */
export function useUpdate() {
  const offered = ref(false)
  const closable = ref(false)

  async function check() {
    const dismissed = getStorageSync('versionData')
    if (dismissed && dismissed.appVersion === appVersion) return
    const { data: reply } = await versionGet()
    if (reply.code !== 0 || reply.data?.update_status !== 1) return
    closable.value = reply.data.stronger_status === 0
    offered.value = true
  }

  function dismiss() {
    offered.value = false
    // Without storage the offer comes again
    setStorage('versionData', { appVersion }).catch(() => {})
  }

  return { offered, closable, check: () => check().catch(() => {}), dismiss }
}
