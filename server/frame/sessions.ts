import { randomBytes } from 'node:crypto'
import { perWorld, type World } from '../world'

const owners = perWorld(() => new Map<string, number>())

export function issueToken(world: World, userId: number): string {
  const token = randomBytes(24).toString('base64url')
  owners(world).set(token, userId)
  return token
}

/** 0 for a token that is unknown or no longer valid. */
export const userOfToken = (world: World, token: string): number => owners(world).get(token) ?? 0

export function revokeToken(world: World, token: string) {
  owners(world).delete(token)
}

/** Ends the sessions of a user, all but that of the token `except`. */
export function revokeAllOf(world: World, userId: number, except = '') {
  for (const [token, owner] of owners(world)) if (owner === userId && token !== except) owners(world).delete(token)
}
