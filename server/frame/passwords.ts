import { randomBytes, scrypt, scryptSync, timingSafeEqual } from 'node:crypto'

const length = 32

/** Never the password itself: a salt and what scrypt makes of both. */
export type PasswordHash = string

const written = (salt: Buffer, key: Buffer): PasswordHash => `${salt.toString('hex')}:${key.toString('hex')}`

const derive = (password: string, salt: Buffer) =>
  new Promise<Buffer>((resolve, reject) => scrypt(password, salt, length, (error, key) => (error ? reject(error) : resolve(key))))

export async function hashPassword(password: string): Promise<PasswordHash> {
  const salt = randomBytes(16)
  return written(salt, await derive(password, salt))
}

export async function passwordFits(password: string, hash: PasswordHash): Promise<boolean> {
  const [salt, key] = hash.split(':').map((part) => Buffer.from(part, 'hex'))
  if (!salt || !key) return false
  return timingSafeEqual(await derive(password, salt), key)
}

/** Of every account that the server starts with. */
export const seededPassword = process.env.SEEDED_PASSWORD || 'lumivey2026'

let seededHash: PasswordHash | undefined

/** Made once for all of them: eighty hashes would hold up the start for seconds. */
export function seededPasswordHash(): PasswordHash {
  const salt = randomBytes(16)
  return (seededHash ??= written(salt, scryptSync(seededPassword, salt, length)))
}

/** What is wrong with a new password, in words; empty when nothing is. */
export const passwordFault = (password: string) => (password.length < 6 || password.length > 25 ? '密码长度为6-25位' : '')
