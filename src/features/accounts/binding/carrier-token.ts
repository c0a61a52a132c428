import { oneTap } from '@/phone/one-tap'
import { msg, withLoading } from '@/runtime/feedback'
import { findNumber } from '@/shared/login/one-tap-screen'

/** Proof of the phone's own number, good for one use. Empty when there is none; the person then knows why. */
export async function carrierToken(): Promise<string> {
  if (!(await withLoading(findNumber, ''))) {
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
