import { nextFrame } from './next-frame'

/**
 * Makes the browser's back button the phone's back key: the browser always stands as many entries deep
 * as the app has pages and layers to go back from. Entries carry a number and nothing else, so no query
 * of a page reaches the address bar or the history. A reload finds the pages again by `place.ts`.
 */
interface Follower {
  /** How many steps back the app has to offer. */
  depth: () => number
  /** Whether the app still is on the page that the address names; otherwise that is the bare one. */
  isAtAddress: () => boolean
  pressBack: () => void
}

let follower: Follower | undefined
let standing = 0
let travelling = false
let patience: ReturnType<typeof setTimeout> | undefined

export function followWith(next: Follower) {
  follower = next
  standing = positionOf(history.state)
  if (!history.state) history.replaceState({ position: standing }, '')
  window.addEventListener('popstate', ({ state }) => arrive(positionOf(state)))
  follow()
}

const positionOf = (state: unknown) => (typeof state === 'object' && state !== null && 'position' in state ? Number(state.position) : 0)

/** Whoever jumps several entries back presses the key as often, until something in the app wants to stay. */
function arrive(position: number) {
  clearTimeout(patience)
  // Where the app's own step led further than it meant to go, nobody has pressed anything
  let presses = travelling ? 0 : standing - position
  travelling = true
  standing = position
  while (follower && presses-- > 0) {
    const before = follower.depth()
    follower.pressBack()
    if (follower.depth() >= before) break
  }
  travelling = false
  follow()
}

let waiting = false

/** Brings the browser to where the app is, once what was tapped is in sight: that takes the browser longer than the app. */
export async function followSoon() {
  if (waiting) return
  waiting = true
  await nextFrame()
  waiting = false
  follow()
}

/** Going back takes the browser a moment; what happens meanwhile is made up for on arrival. */
function follow() {
  if (!follower || travelling) return
  const depth = follower.depth()
  while (standing < depth) history.pushState({ position: ++standing }, '', follower.isAtAddress() ? undefined : '/')
  if (standing > depth) travelTo(depth)
  else if (!follower.isAtAddress() && location.pathname !== '/') history.replaceState(history.state, '', '/')
}

function travelTo(position: number) {
  const steps = position - standing
  travelling = true
  standing = position
  // Newer browsers can tell the app's own entries from those of a framed web page, and say when there is none to go to
  const { navigation } = window as Partial<Pick<Window, 'navigation'>>
  const entry = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps]
  if (navigation && entry) {
    const { committed, finished } = navigation.traverseTo(entry.key)
    committed?.catch(() => {})
    // Right after a reload the browser may not know its own entry yet: asked at once again, it would be asked without end
    return void finished?.catch(() => (patience = setTimeout(stay, 100)))
  }
  // In others a step between such entries moves nothing here, and nobody tells of it
  patience = setTimeout(stay, 1000)
  history.go(steps)
}

/** Too early, this would take the app's own step, when it arrives at last, for somebody's press of the back key. */
function stay() {
  standing = positionOf(history.state)
  travelling = false
  follow()
}
