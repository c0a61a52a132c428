import { deviceInfo } from '@/phone/device'

const settings = import.meta.env

/** Under which name the carrier's login service knows this app, on the phone's system. */
export const oneTapApp = () =>
  deviceInfo().platform === 'ios'
    ? { appid: settings.VITE_ONE_TAP_IOS_ID ?? '', appkey: settings.VITE_ONE_TAP_IOS_KEY ?? '' }
    : { appid: settings.VITE_ONE_TAP_ANDROID_ID ?? '', appkey: settings.VITE_ONE_TAP_ANDROID_KEY ?? '' }
