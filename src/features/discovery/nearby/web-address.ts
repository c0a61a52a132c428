import { isWebAddress } from '@/phone/web'
import type { Query } from '@/runtime/query'

/**
 * The address that the page was given. Servers append it to the page's path as it stands, so what follows its first "&"
 * came apart from it and arrives as further values of the page. Only web addresses are shown.
 */
export function webAddress({ webUrl = '', ...values }: Query): string | undefined {
  const further = Object.entries(values)
    .filter(([name]) => name !== 'title')
    .map(([name, value]) => `&${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
  const given = webUrl.trim() + further.join('')
  const address = given.startsWith('://') ? `https${given}` : given
  return isWebAddress(address) ? address : undefined
}
