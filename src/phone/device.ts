import { getStorageSync, setStorage } from './storage'

export type Platform = 'android' | 'ios' | 'other'

export interface DeviceInfo {
  brand: string
  model: string
  /** Name and version, as in "Android 14". */
  system: string
  platform: Platform
}

/** Numbers of the device that an app may ask for. A browser has only `uuid`. */
export interface DeviceNumbers {
  uuid: string
  imei?: string
  imsi?: string
}

/** Absent fields are ones that the phone does not give out. */
export interface AdvertisingIdentifiers {
  imei?: string
  android_id?: string
  oaid?: string
  /** iOS only; empty when the person does not allow tracking. */
  idfa?: string
}

export interface Device {
  info: () => DeviceInfo
  numbers: () => Promise<DeviceNumbers>
  advertisingIdentifiers: () => Promise<AdvertisingIdentifiers>
}

export function describeDevice(userAgent: string, touchPoints = 0): DeviceInfo {
  const android = /Android ([\d.]+)(?:; ([^;)]+))?/.exec(userAgent)
  if (android) {
    const model = (android[2] ?? '').replace(/ Build\/.*/, '').trim() || 'Android'
    return { brand: model.split(/[ -]/)[0] ?? model, model, system: `Android ${android[1]}`, platform: 'android' }
  }
  const version = /OS (\d+(?:_\d+)*) like Mac/.exec(userAgent)?.[1]?.replaceAll('_', '.') ?? ''
  if (/iPhone|iPod/.test(userAgent)) return { brand: 'Apple', model: 'iPhone', system: `iOS ${version}`.trim(), platform: 'ios' }
  // A tablet of the same maker calls itself a computer, but no computer of theirs has a touch screen.
  if (/iPad/.test(userAgent) || (/Macintosh/.test(userAgent) && touchPoints > 1)) {
    return { brand: 'Apple', model: 'iPad', system: `iOS ${version}`.trim(), platform: 'ios' }
  }
  return { brand: '', model: 'Browser', system: /Windows|Mac OS X|Linux/.exec(userAgent)?.[0] ?? '', platform: 'other' }
}

const idKey = 'phone.deviceId'
let knownId = ''

/** A random id that stays the same as long as the app's storage does. */
function ownId(): string {
  knownId ||= getStorageSync(idKey)
  if (!knownId) {
    knownId = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0')).join('')
    // With a full storage the id lasts for this run.
    setStorage(idKey, knownId).catch(() => {})
  }
  return knownId
}

const browser: Device = {
  info: () => describeDevice(navigator.userAgent, navigator.maxTouchPoints),
  numbers: async () => ({ uuid: ownId() }),
  advertisingIdentifiers: async () => {
    const { platform } = browser.info()
    if (platform === 'android') return { android_id: ownId() }
    return platform === 'ios' ? { idfa: '' } : {}
  },
}

const device = () => window.LumiveyShell?.device ?? browser

export const deviceInfo = () => device().info()
export const deviceNumbers = () => device().numbers()
export const deviceId = async () => (await deviceNumbers()).uuid
export const advertisingIdentifiers = () => device().advertisingIdentifiers()

export interface SafeArea {
  top: number
  bottom: number
}

/** How much of the screen's upper and lower edge the system covers, in pixels. */
export function safeArea(): SafeArea {
  const probe = document.createElement('i')
  probe.style.cssText = 'position:fixed;visibility:hidden;padding:env(safe-area-inset-top,0px) 0 env(safe-area-inset-bottom,0px)'
  document.body.append(probe)
  const { paddingTop, paddingBottom } = getComputedStyle(probe)
  probe.remove()
  return { top: parseFloat(paddingTop) || 0, bottom: parseFloat(paddingBottom) || 0 }
}
