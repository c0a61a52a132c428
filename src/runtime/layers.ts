import { shallowReactive } from 'vue'
import { followSoon } from './history'
import { top, type OpenPage } from './stack'

/** A sheet, dialog or panel over a page. The back key closes the uppermost first. */
interface Layer {
  /** Absent for layers over the whole app. */
  page?: OpenPage
  close: () => void
}

const layers = shallowReactive<Layer[]>([])
export const openLayers = () => layers.filter(({ page }) => !page || page === top.value)

export function openLayer(layer: Layer): () => void {
  layers.push(layer)
  followSoon()
  return () => {
    const index = layers.indexOf(layer)
    if (index < 0) return
    layers.splice(index, 1)
    followSoon()
  }
}

/** Pages with a sheet or dialog over them, and `undefined` for the whole app: nothing there can be reached. */
const blocked = shallowReactive<(OpenPage | undefined)[]>([])
export const isBlocked = (page?: OpenPage) => blocked.includes(page)

export function block(page?: OpenPage): () => void {
  blocked.push(page)
  return () => void blocked.splice(blocked.indexOf(page), 1)
}

/** Closes the uppermost layer. Answers whether there was one. */
export function closeLayer(): boolean {
  const layer = openLayers().at(-1)
  layer?.close()
  return !!layer
}
