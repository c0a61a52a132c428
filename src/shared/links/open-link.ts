import { push, pushLink } from '@/runtime/navigation'

/**
 * Opens what a link from the server names: a web address inside the app, everything else as a page or tab.
 * Answers whether there was something to open; addresses of other kinds ("javascript:", "file:") lead nowhere.
 */
export function openLink(url: string | null | undefined, title = ''): boolean {
  const link = url?.trim()
  if (!link) return false
  // Some links in the wild lack the scheme's name
  const webUrl = link.startsWith('://') ? `https${link}` : link
  if (/^https?:\/\//i.test(webUrl)) {
    push('/pages/web-page/web-page', { webUrl, title })
    return true
  }
  if (/^[a-z][a-z\d+.-]*:/i.test(link)) return false
  return pushLink(link, title)
}
