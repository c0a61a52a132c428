/*
 * Counts wrong passwords for each phone number and makes the next try wait after five. Callers ask
 * `mustWait` before comparing a password, then either count or forget.
 */
import { minute } from '../../records/times'
import { perWorld, type World } from '../../world'

const most = 5
const pause = 10 * minute

const failures = perWorld(() => new Map<string, { count: number; last: number }>())

/** Whether so many passwords were tried for this number that the next one has to wait. */
export function mustWait(world: World, mobile: string): boolean {
  const failure = failures(world).get(mobile)
  // The pause restarts with each failure: misses at minute 0 and 9 both still count at minute 18.
  if (!failure || world.now() - failure.last > pause) failures(world).delete(mobile)
  return (failures(world).get(mobile)?.count ?? 0) >= most
}

export function countWrongPassword(world: World, mobile: string) {
  failures(world).set(mobile, { count: (failures(world).get(mobile)?.count ?? 0) + 1, last: world.now() })
}

export const forgetWrongPasswords = (world: World, mobile: string) => failures(world).delete(mobile)

export const waitMessage = '密码错误次数过多，请10分钟后再试，或使用验证码登录'
