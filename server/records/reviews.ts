import { doAt, perWorld, type World } from '../world'
import { second } from './times'

/** What the platform's people would say now: empty passes everything, a text refuses it for that reason. The developer panel sets it. */
export const verdict = perWorld(() => ({ refusal: '' }))

/**
 * Somebody at the platform looks at what was sent, and decides after some seconds. `decide` hears the reason of a
 * refusal, or an empty text, and writes the outcome into the record that was sent.
 */
export function askForReview(world: World, decide: (refusal: string) => void, after = 8 * second) {
  doAt(world, world.now() + after, () => decide(verdict(world).refusal))
}
