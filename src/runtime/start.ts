import { watch } from 'vue'
import { followWith } from './history'
import { openLayers } from './layers'
import { changeUser, pressBack } from './navigation'
import { keptPlaces } from './place'
import { parseAddress } from './query'
import { create, hasPage, isTab, keepStack, setUp, stack, top, update, user, type RuntimeSettings, type Target } from './stack'

export function startRuntime(given: RuntimeSettings) {
  setUp(given)

  const { path, query } = parseAddress(location.pathname + location.search)
  const isAddressed = hasPage(path)
  const places = keptPlaces(user()).filter((place) => hasPage(place.path))
  const last = places.at(-1)
  // Who came by a link and reloads finds its page as it was
  const isThere = last?.path === path && JSON.stringify(last.query) === JSON.stringify(query)
  const targets: Target[] = isAddressed && !isThere ? [{ path, query }] : places
  if (!targets.length && given.tabs[0]) targets.push({ path: given.tabs[0].path, query: {} })
  stack.push(...targets.map(create))
  const addressed = isAddressed ? top.value : undefined

  document.addEventListener('visibilitychange', update)
  window.addEventListener('pagehide', keepStack)
  watch(user, changeUser, { flush: 'sync' })
  followWith({ depth, isAtAddress: () => top.value === addressed, pressBack })
}

/** A page that was opened alone has the first tab to go back to. */
const depth = () => stack.length - (stack[0] && isTab(stack[0].path) ? 1 : 0) + openLayers().length
