import type { DeviceFields } from '@/api/types/accounts'
import { getServerInfo } from '@/api/user-centre'
import { advertisingIdentifiers, deviceInfo, deviceNumbers } from '@/phone/device'
import { setStorage } from '@/phone/storage'

/** What a login or registration tells about the phone. Nobody waits for it: a form that is sent sooner goes without. */
export function readDeviceFields(): DeviceFields {
  const { brand, model } = deviceInfo()
  const fields: DeviceFields = { equipment_vendor: brand, equipment_model: model }
  deviceNumbers().then(
    ({ uuid, imsi }) => {
      Object.assign(fields, { uuid, imsi })
      void setStorage('uniqueValue', uuid).catch(() => {})
    },
    () => {},
  )
  return fields
}

/** Sent and forgotten. */
export async function reportDevice() {
  try {
    await getServerInfo({ identifier: await advertisingIdentifiers() })
  } catch {
    // Nothing depends on it
  }
}
