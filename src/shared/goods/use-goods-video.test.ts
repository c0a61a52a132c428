import { beforeEach, expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { useGoodsVideo } from './use-goods-video'

const { networkType, getStorageSync, hooks } = vi.hoisted(() => ({
  networkType: vi.fn(),
  getStorageSync: vi.fn(),
  hooks: { show: () => {}, hide: () => {} },
}))
vi.mock('@/phone/network', () => ({ networkType }))
vi.mock('@/phone/storage', () => ({ getStorageSync }))
vi.mock('@/runtime/page', () => ({
  onShow: (listener: () => void) => {
    hooks.show = listener
    listener()
  },
  onHide: (listener: () => void) => (hooks.hide = listener),
}))

const settled = () => new Promise((resolve) => setTimeout(resolve))

async function opened(network: string, setting: unknown = '') {
  networkType.mockResolvedValue(network)
  getStorageSync.mockReturnValue(setting)
  const video = useGoodsVideo(ref(null))
  await settled()
  return video
}

beforeEach(() => vi.resetAllMocks())

it.each([
  ['on Wi-Fi', 'wifi', '', true],
  ['on Wi-Fi with the setting on', 'wifi', 'true', true],
  ['on Wi-Fi with the setting off', 'wifi', 'false', false],
  ['on mobile data', '4g', '', false],
])('%s: starts by itself, silently: %s %s %s', async (_case, network, setting, plays) => {
  const { isPlay, isMuted } = await opened(network, setting)
  expect(isPlay.value).toBe(plays)
  expect(isMuted.value).toBe(true)
})

it('starts by itself once, and stays silent until somebody wants the sound', async () => {
  const { isPlay, isMuted, videoOpen, changeMuted } = await opened('wifi')
  hooks.hide()
  hooks.show()
  await settled()
  expect(isPlay.value).toBe(false)
  videoOpen()
  expect([isPlay.value, isMuted.value]).toEqual([true, true])
  changeMuted()
  expect(isMuted.value).toBe(false)
})

it('has sound when a tap is what starts it first', async () => {
  const { isPlay, isMuted, videoOpen } = await opened('4g')
  videoOpen()
  expect([isPlay.value, isMuted.value]).toEqual([true, false])
})
