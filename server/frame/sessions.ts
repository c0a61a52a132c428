import { randomBytes } from 'node:crypto'
import type { World } from '../world'

export function issueToken(world: World, userId: number): string {
  const token = randomBytes(24).toString('base64url')
  world.tokens.set(token, userId)
  return token
}

/** 0 for a token that is unknown or no longer valid. */
export const userOfToken = (world: World, token: string): number => world.tokens.get(token) ?? 0

export function revokeToken(world: World, token: string) {
  world.tokens.delete(token)
}

/** Ends the sessions of a user, all but that of the token `except`. */
export function revokeAllOf(world: World, userId: number, except = '') {
  for (const [token, owner] of world.tokens) if (owner === userId && token !== except) world.tokens.delete(token)
}
