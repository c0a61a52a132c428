import { createHash } from 'node:crypto'
import { perWorld, type World } from '../world'

/** A picture that invites somebody to one thing: what it says, and where its code leads. */
export interface Poster {
  headline: string
  note: string
  /** Path of the picture under the image base. */
  picture: string
  name: string
  price: string
  old_price?: string
  /** Beside the code, what opens behind it. */
  call: string
  /** A page of the app, with its query. */
  link: string
}

const posters = perWorld(() => new Map<string, Poster>())

export const posterAt = (world: World, path: string): Poster | undefined => posters(world).get(path)

/** Answers the path under the image base. It is drawn when somebody looks; the same words always have the same path. */
export function keepPoster(world: World, poster: Poster): string {
  const path = `poster/${createHash('sha256').update(JSON.stringify(poster)).digest('hex').slice(0, 24)}.svg`
  posters(world).set(path, poster)
  return path
}
