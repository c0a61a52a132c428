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

/** A sheet stays solid while it goes down, and only its mask fades; a whole screen fades. */
function leave(place: HTMLElement): unknown[] {
  const [layer, sheet] = [place.firstElementChild, place.querySelector('.choice-sheet')]
  const timing: KeyframeAnimationOptions = { duration: 150, fill: 'forwards', easing: 'ease-in' }
  if (!sheet) return [layer?.animate?.({ opacity: 0 }, timing).finished]
  return [layer?.animate?.({ backgroundColor: 'transparent' }, timing).finished, sheet.animate?.({ translate: '0 100%' }, timing).finished]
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
    void Promise.all(leave(place)).finally(() => {
      app.unmount()
      place.remove()
    })
  }
}
