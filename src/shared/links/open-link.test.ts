import { beforeEach, expect, it, vi } from 'vitest'
import { push, pushLink } from '@/runtime/navigation'
import { openLink } from './open-link'

vi.mock('@/runtime/navigation', () => ({ push: vi.fn(), pushLink: vi.fn(() => true) }))
beforeEach(() => vi.clearAllMocks())

const host = '/pages/web-page/web-page'

it.each([
  ['https://lumivey.example/a?b=1&c=2', host, { webUrl: 'https://lumivey.example/a?b=1&c=2', title: '活动' }],
  ['HTTP://lumivey.example', host, { webUrl: 'HTTP://lumivey.example', title: '活动' }],
  ['://lumivey.example', host, { webUrl: 'https://lumivey.example', title: '活动' }],
])('opens %s', (url, ...opened) => {
  expect(openLink(url, '活动')).toBe(true)
  expect(vi.mocked(push).mock.lastCall).toEqual(opened)
})

it('opens pages of the app by their links', () => {
  expect(openLink('/pages/goods/goods?id=3', '活动')).toBe(true)
  expect(pushLink).toHaveBeenCalledWith('/pages/goods/goods?id=3', '活动')
})

it.each([undefined, null, '', ' ', 'javascript:alert(1)', ' JavaScript:alert(1)', 'file:///etc/passwd', 'data:text/html,x'])('opens nothing for %j', (url) => {
  expect(openLink(url)).toBe(false)
  expect(push).not.toHaveBeenCalled()
  expect(pushLink).not.toHaveBeenCalled()
})
