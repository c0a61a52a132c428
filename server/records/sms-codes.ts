import { randomInt, randomUUID } from 'node:crypto'
import { perWorld, type World } from '../world'
import { isMobile } from './accounts'
import { deliverSms } from './short-messages'
import { minute } from './times'

/** Who asked for a code. One that was sent for one purpose serves no other. */
type Purpose =
  | 'register' // after a picture captcha
  | 'login'
  | 'visit' // bookings in another name, and consultations: whoever reads the code out there gives no login away
  | 'confirm' // everything that proves a number beside a form: phone, password, binding

interface SmsCode {
  key: string
  purpose: Purpose
  mobile: string
  code: string
  sentAt: number
  wrong: number
  used: boolean
}

const validFor = 5 * minute
const mostGuesses = 5
/** With five guesses each, an hour of trying finds a code once in a thousand. */
const mostAnHour = 20

const codes = perWorld(() => ({ sent: [] as SmsCode[] }))

export type Refused = { refused: string }

export function sendCode(world: World, purpose: Purpose, mobile: string): { key: string } | Refused {
  if (!isMobile(mobile)) return { refused: '手机号格式有误' }
  const memory = codes(world)
  memory.sent = memory.sent.filter((code) => world.now() - code.sentAt < 60 * minute)
  if (memory.sent.filter((code) => code.mobile === mobile).length >= mostAnHour) return { refused: '验证码获取过于频繁，请稍后再试' }

  const code: SmsCode = {
    key: randomUUID(),
    purpose,
    mobile,
    code: String(randomInt(10_000, 100_000)),
    sentAt: world.now(),
    wrong: 0,
    used: false,
  }
  memory.sent.push(code)
  deliverSms(world, mobile, `【Lumivey】您的验证码是${code.code}，5分钟内有效，请勿告诉他人。`)
  return { key: code.key }
}

/**
 * The number that a typed code proves. A code counts once: check everything else of a form first,
 * or its user needs a new code after each small mistake.
 */
export function useCode(world: World, purpose: Purpose, sentTo: { key: string } | { mobile: string }, typed: string): { mobile: string } | Refused {
  const code = codes(world).sent.findLast((one) => one.purpose === purpose && ('key' in sentTo ? one.key === sentTo.key : one.mobile === sentTo.mobile))
  if (!code) return { refused: '请先获取验证码' }
  if (code.used || code.wrong >= mostGuesses || world.now() - code.sentAt > validFor) return { refused: '验证码已失效，请重新获取' }
  if (code.code !== typed) {
    code.wrong += 1
    return { refused: '验证码不正确' }
  }
  code.used = true
  return { mobile: code.mobile }
}
