import { oneTap } from '@/phone/one-tap'
import { msg, withLoading } from '@/runtime/feedback'
import { oneTapApp } from '@/shared/login/one-tap-app'

/** Proof of the phone's own number, good for one use. Empty when there is none; the person then knows why. */
export async function carrierToken(): Promise<string> {
  const ready = await withLoading(prefetchNumber, '')
  if (!ready) {
    msg('本机号码获取失败')
    return ''
  }
  const token = await new Promise<string>((answer) => {
    oneTap.open({
      onWidget: () => {},
      onOpen: (shown) => shown || answer(''),
      onResult: (result) => answer(result.kind === 'token' ? result.token : ''),
    })
  })
  oneTap.close()
  return token
}

async function prefetchNumber(): Promise<boolean> {
  try {
    await oneTap.init(oneTapApp().appid)
    return await oneTap.prefetch()
  } catch {
    return false
  }
}
