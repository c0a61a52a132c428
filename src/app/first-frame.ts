// The splash screen shows before the app's code takes the processor for itself. In the background there are no frames.
if (document.visibilityState === 'visible' && !performance.getEntriesByType('paint').length) {
  await new Promise<unknown>((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve))
    setTimeout(resolve, 200)
  })
}

export {}
