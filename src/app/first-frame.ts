import { nextFrame } from '@/runtime/next-frame'

// The splash screen shows before the app's code takes the processor for itself
if (document.visibilityState === 'visible' && !performance.getEntriesByType('paint').length) await nextFrame()
