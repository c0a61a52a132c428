/** The hosts that this build talks to. Without settings everything comes from the page's own origin, where the local server answers. */

const schemes: Record<string, { api: string; web: string }> = {
  master: { api: 'http', web: 'http' },
  next: { api: 'http', web: 'http' },
  formal: { api: 'https', web: 'https' },
  maint: { api: 'http', web: 'https' },
  duck: { api: 'http', web: '' },
  demo: { api: 'http', web: 'https' },
}

const settings = import.meta.env

export const environmentKey = settings.VITE_ENVIRONMENT || 'formal'

export function apiBaseOf(key: string, host: string | undefined, origin: string): string {
  const scheme = schemes[key]?.api
  if (!scheme) return ''
  return `${host ? `${scheme}://${host}` : origin}/api`
}

export function webBaseOf(key: string, host: string | undefined, origin: string): string {
  const scheme = schemes[key]?.web
  if (!scheme) return ''
  return host ? `${scheme}://${host}` : origin
}

/** Where chats connect, on the API's host; the other environments have no chat. */
const sockets: Record<string, string> = { master: 'wss', next: 'wss', formal: 'wss', maint: 'wss', duck: 'ws' }

export function socketBaseOf(key: string, host: string | undefined, origin: string): string {
  const scheme = sockets[key]
  if (!scheme) return ''
  return `${host ? `${scheme}://${host}` : origin.replace(/^http/, 'ws')}/wss/`
}

const fileBase = (host: string | undefined, folder: string) => (host ? `https://${host}/` : `${location.origin}/${folder}/`)

export const apiBase = apiBaseOf(environmentKey, settings.VITE_API_HOST, location.origin)
export const webBase = webBaseOf(environmentKey, settings.VITE_WEB_HOST, location.origin)

export const socketBase = socketBaseOf(environmentKey, settings.VITE_API_HOST, location.origin)

/** Prefix of every picture path that the server gives; ends with a slash. */
export const imageUrl = fileBase(settings.VITE_IMAGE_HOST, 'image')

/** Prefix of the downloads; ends with a slash. */
export const appUrl = fileBase(settings.VITE_DOWNLOAD_HOST, 'download')

/** The outside service on which doctors write their posts. */
export const microblogBase = settings.VITE_MICROBLOG_URL || `${location.origin}/simulated`
