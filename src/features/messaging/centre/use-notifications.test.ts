import { expect, it } from 'vitest'
import { pathIn } from './use-notifications'

it.each([
  ['/pages/order/order?state=1', '/pages/order/order?state=1'],
  ['/pages/order/order?state=1,id=5', '/pages/order/order?state=1'],
  [',/pages', ',/pages'],
])('%s leads to %s', (redirect, path) => expect(pathIn(redirect)).toBe(path))
