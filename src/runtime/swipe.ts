let travel: PopStateEvent | undefined
window.addEventListener('popstate', (event) => (travel = event), { capture: true })

/** Whether the browser is just going back by a swipe from the edge, which some phones show themselves: the page has moved away by then. */
export const isSwiped = () => !!travel?.hasUAVisualTransition && travel.eventPhase !== Event.NONE
