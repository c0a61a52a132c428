import { watch } from 'vue'
import { saveMyFootmarks } from '@/api/home'
import { getStorageSync, setStorage } from '@/phone/storage'
import type { Id } from '@/api/types/common'
import { useSession } from '@/store/session'

/** What a footprint leads to, by the numbers of the server. */
export const footprintOf = { goods: 1, post: 2, hospital: 3, doctor: 4, shopGoods: 6, shop: 7, diary: 8 } as const

export interface GuestFootprint {
  type: (typeof footprintOf)[keyof typeof footprintOf]
  object_id: Id
  /** Unix seconds, with their fraction. */
  create_time: number
}

const key = 'footprint'

/** One visit leaves one footprint, however often what the page shows is asked for again. */
export function useGuestFootprint(type: GuestFootprint['type'], shown: () => { id: Id } | undefined) {
  watch(shown, (found) => found && keepGuestFootprint(type, found.id), { once: true })
}

/** The server keeps what a user opens. What a guest opens waits on the phone for the next login, newest first. */
function keepGuestFootprint(type: GuestFootprint['type'], object_id: Id) {
  if (useSession().hasLogin) return
  const footprints = getStorageSync(key) || []
  // A full storage costs the history its newest entry and nothing else
  void setStorage(key, [{ type, object_id, create_time: Date.now() / 1000 }, ...footprints]).catch(() => {})
}

/** Hands them to the account that is logged in now. What the server does not take waits for the next time. */
export async function uploadGuestFootprints() {
  const footprints = getStorageSync(key) || []
  if (!footprints.length) return
  const { data: reply } = await saveMyFootmarks({ list: footprints })
  if (reply.code === 0) await setStorage(key, [])
}
