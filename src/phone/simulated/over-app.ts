import { createApp, type Component } from 'vue'

type OpenLayer = (layer: { close: () => void }) => () => void

let openLayer: OpenLayer = () => () => {}

/** The page runtime gives its layers at start-up, so that the back key closes a simulated screen before a page. */
export function closeWithBackKey(given: OpenLayer) {
  openLayer = given
}

interface Props extends Record<string, unknown> {
  /** The back key calls it. */
  onClose: () => void
}

/** Draws a component over the app; its code is loaded only then. Answers how to remove it. */
export async function drawOverApp(load: () => Promise<{ default: Component }>, props: Props): Promise<() => void> {
  const { default: component } = await load()
  const place = document.createElement('div')
  const home = document.getElementById('app-overlays') ?? document.body
  home.append(place)
  const app = createApp(component, props)
  app.mount(place)
  const leaveLayer = openLayer({ close: props.onClose })
  return () => {
    leaveLayer()
    place.inert = true
    place.ariaHidden = 'true'
    const fading = place.firstElementChild?.animate?.([{ opacity: 0 }], { duration: 150, fill: 'forwards' }).finished
    void Promise.resolve(fading).finally(() => {
      app.unmount()
      place.remove()
    })
  }
}
