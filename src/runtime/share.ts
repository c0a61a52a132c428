import { watchEffect } from 'vue'
import { emit } from './hooks'
import { runtime, shownPage } from './stack'

/** What a page's share hook answers. */
interface Shared {
  path: string
  title?: string
}
const isShared = (answer: unknown): answer is Shared => typeof answer === 'object' && answer !== null && 'path' in answer && typeof answer.path === 'string'

/** The browser names the page on top by what it offers to share, or by its title, and its own share menu hands on the address that the page offers, or else that of the app. */
export function followPage() {
  const link = document.head.appendChild(document.createElement('link'))
  link.rel = 'canonical'
  watchEffect(() => {
    const page = shownPage.value
    // In the background the browser's list of tabs still names what was on top
    if (!page) return
    const offered = emit(page, 'share').find(isShared)
    const { navigationBarTitleText: own, titleNView: bar } = page.window
    document.title = offered?.title || own?.trim() || (bar && bar.titleText) || runtime().title
    link.href = new URL(offered?.path ?? '/', location.origin).href
  })
}
