import { watchEffect } from 'vue'
import { emit, shownPage } from './stack'

/** What a page's share hook answers. */
interface Shared {
  path: string
}
const isShared = (answer: unknown): answer is Shared => typeof answer === 'object' && answer !== null && 'path' in answer && typeof answer.path === 'string'

/** The browser's own share menu hands on the address that the page on top offers, or else that of the app. */
export function offerShare() {
  const link = document.head.appendChild(document.createElement('link'))
  link.rel = 'canonical'
  watchEffect(() => {
    const offered = shownPage.value && emit(shownPage.value, 'share').find(isShared)
    link.href = new URL(offered?.path ?? '/', location.origin).href
  })
}
