/**
 * Makes the browser's back button the phone's back key: the browser always stands as many entries deep
 * as the app has pages and layers to go back from. Entries carry a number and nothing else, so no query
 * of a page reaches the address bar or the history.
 */
interface Follower {
  /** How many steps back the app has to offer. */
  depth: () => number
  pressBack: () => void
}

let follower: Follower | undefined
let standing = 0
let travelling = false
let addressHolds = true

export function followWith(next: Follower) {
  follower = next
  standing = positionOf(history.state)
  window.addEventListener('popstate', ({ state }) => arrive(positionOf(state)))
  settle()
}

const positionOf = (state: unknown) => (typeof state === 'object' && state !== null && 'position' in state ? Number(state.position) : 0)

/** Whoever jumps several entries back presses the key as often, until something in the app wants to stay. */
function arrive(position: number) {
  travelling = true
  let presses = standing - position
  standing = position
  while (follower && presses-- > 0) {
    const before = follower.depth()
    follower.pressBack()
    if (follower.depth() >= before) break
  }
  travelling = false
  settle()
}

/** Brings the browser to where the app is. Going back takes the browser a moment; what happens meanwhile is made up for on arrival. */
export function settle() {
  if (!follower || travelling) return
  const depth = follower.depth()
  if (standing === 0 && !addressHolds && location.pathname !== '/') history.replaceState(history.state, '', '/')
  while (standing < depth) history.pushState({ position: ++standing }, '', '/')
  if (standing > depth) {
    travelling = true
    const steps = depth - standing
    standing = depth
    history.go(steps)
  }
}

/** The page that the address named is gone: a reload starts the app afresh. */
export function forgetAddress() {
  addressHolds = false
}
