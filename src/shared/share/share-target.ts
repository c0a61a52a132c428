import { saveImage } from '@/phone/album'
import { copyText } from '@/phone/clipboard'
import { share, shareKind, type ShareContent } from '@/phone/share'
import { msg } from '@/runtime/feedback'
import { imageSize } from '@/shared/picture'

/** One target of the share panel. */
export interface ShareEntry {
  text: string
  /** Path of the icon under the image base. */
  image: string
  /** What is shared, and where to: see `targets`. */
  type: number
  scene?: 'WXSceneSession' | 'WXSenceTimeline'
  provider?: 'weixin' | 'qq'
}

export interface ShareData {
  href?: string
  title?: string
  summary?: string
  /** Thumbnail on the image host. */
  imageUrl?: string
  mediaUrl?: string
}

export interface Shared {
  shareData: ShareData
  /** A picture, by its address: the poster that is shared or saved. */
  shareImage: string
  shareLink: string
  /** How a copied link is dressed: 1 as an invitation, 2 with its title, else plain. */
  type: number
}

const thumbnail = ({ imageUrl = '' }: ShareData) => imageUrl + imageSize.Last_small_80x80

const targets: Record<number, (shared: Shared, scene: ShareEntry['scene']) => Promise<void>> = {
  0: ({ shareData }, scene) => told({ ...shareData, provider: 'weixin', scene, type: shareKind.webPage, imageUrl: thumbnail(shareData) }),
  1: ({ shareData }) => told({ ...shareData, provider: 'qq', type: shareKind.text, imageUrl: thumbnail(shareData) }),
  2: async ({ shareImage }, scene) =>
    shareImage ? told({ provider: 'weixin', scene, type: shareKind.image, imageUrl: shareImage }) : msg('分享失败'),
  3: async ({ shareData }) => void (await share({ ...shareData, provider: 'sinaweibo', type: shareKind.webPage, imageUrl: thumbnail(shareData) })),
  4: ({ shareLink }, scene) => told({ provider: 'weixin', scene, type: shareKind.text, summary: shareLink }),
  100: (shared) => copyText(linkText(shared)).then(() => msg('复制链接成功'), () => {}),
  101: ({ shareImage }) => saveImage(shareImage).then(() => msg('保存成功', 1500, false, 'success'), () => msg('保存名片码失败')),
  111: async ({ shareData: { href, title, mediaUrl, summary } }, scene) =>
    void (await share({ provider: 'weixin', scene, type: shareKind.video, href, title, mediaUrl, summary })),
}

const told = async (content: ShareContent) => msg((await share(content)) ? '分享成功' : '分享失败')

export function linkText({ shareLink, shareImage, shareData, type }: Shared): string {
  const link = shareLink || shareImage || (shareData.href ?? '')
  if (type === 1) return `帮我点一下，咱俩都有奖励拿！${link}，点击注册下载LumiveyAPP，登录APP立领388超值大礼包！`
  if (type === 2) return `【Lumivey-${shareData.title ?? ''}】${link}`
  return link
}

export const shareTo = async ({ type, scene }: ShareEntry, shared: Shared) => targets[type]?.(shared, scene)
