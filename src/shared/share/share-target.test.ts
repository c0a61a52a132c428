/*
 * Drives `shareTo` and `linkText` against mocked phone functions, while the real feedback code
 * runs, so that a message is read back from the shared `toast` ref. One fixture feeds the tests,
 * and they check both the exact content handed to `share` and the words that the person sees
 * afterwards.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { saveImage } from '@/phone/album'
import { copyText } from '@/phone/clipboard'
import { share } from '@/phone/share'
import { toast } from '@/runtime/feedback'
import { linkText, shareTo, type Shared } from './share-target'

vi.mock('@/phone/album', () => ({ saveImage: vi.fn() }))
vi.mock('@/phone/clipboard', () => ({ copyText: vi.fn() }))
// Only `share` is replaced: the targets read `shareKind` from the same module, and the expected
// `type` numbers hold only with its real values.
vi.mock('@/phone/share', async (original) => ({ ...(await original<object>()), share: vi.fn() }))

const small = '?imageView2/1/w/80/h/80/q/100'
const shared: Shared = {
  shareData: { href: 'https://w/p', title: '新品', summary: '一句话', imageUrl: 'https://i/a.jpg', mediaUrl: 'https://i/a.mp4' },
  shareImage: 'https://i/poster.png',
  shareLink: 'https://w/link',
  type: 0,
}
/**
 * A scene is given for each target, so the expected contents also prove that 1 and 3 leave it out.
 */
const to = (type: number) => shareTo({ text: '', image: '', type, scene: 'WXSceneSession' }, shared)

beforeEach(() => {
  // Target 3 shows no message at all, and a toast left by an earlier test would break its
  // `undefined`.
  toast.value = undefined
  vi.mocked(share).mockReset().mockResolvedValue(true)
  vi.mocked(copyText).mockReset().mockResolvedValue()
  vi.mocked(saveImage).mockReset().mockResolvedValue()
})

const page = { ...shared.shareData, imageUrl: shared.shareData.imageUrl + small }

it.each([
  [0, { ...page, provider: 'weixin', scene: 'WXSceneSession', type: 0 }, '分享成功', '分享失败'],
  [1, { ...page, provider: 'qq', type: 1 }, '分享成功', '分享失败'],
  [2, { provider: 'weixin', scene: 'WXSceneSession', type: 2, imageUrl: shared.shareImage }, '分享成功', '分享失败'],
  [3, { ...page, provider: 'sinaweibo', type: 0 }, undefined, undefined],
  [4, { provider: 'weixin', scene: 'WXSceneSession', type: 1, summary: shared.shareLink }, '分享成功', '分享失败'],
])('target %i shares its fields and tells how it went', async (type, content, success, failure) => {
  await to(type)
  expect(share).toHaveBeenCalledExactlyOnceWith(content)
  expect(toast.value?.title).toBe(success)
  // The exactly-once check has to stand before this second round, which calls `share` again.
  vi.mocked(share).mockResolvedValue(false)
  await to(type)
  expect(toast.value?.title).toBe(failure)
})

it('saves the poster, and says so when it cannot', async () => {
  await to(101)
  expect([toast.value?.title, toast.value?.icon]).toEqual(['保存成功', 'success'])
  vi.mocked(saveImage).mockRejectedValue(new Error())
  await to(101)
  expect([toast.value?.title, toast.value?.icon]).toEqual(['保存名片码失败', 'none'])
})

// Without a type to dress it, the link falls back from `shareLink` to `shareImage` to `href`; the
// rows empty them one after another.
it.each<[Partial<Shared>, string]>([
  [{}, 'https://w/link'],
  [{ shareLink: '' }, 'https://i/poster.png'],
  [{ shareLink: '', shareImage: '' }, 'https://w/p'],
  [{ type: 2 }, '【Lumivey-新品】https://w/link'],
  [{ type: 1 }, '帮我点一下，咱俩都有奖励拿！https://w/link，点击注册下载LumiveyAPP，登录APP立领388超值大礼包！'],
])('copies the link of %j', (change, text) => expect(linkText({ ...shared, ...change })).toBe(text))
