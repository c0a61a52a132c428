import { saveImage } from '@/phone/album'
import { copyText } from '@/phone/clipboard'
import { share, shareKind, type ShareContent } from '@/phone/share'
import { msg } from '@/runtime/feedback'
import { imageSize } from '@/shared/pictures/picture'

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

/** Answers whether somebody else got something. */
type Target = (shared: Shared, scene: ShareEntry['scene']) => Promise<boolean>

const targets: Record<number, Target> = {
  0: ({ shareData }, scene) => told({ ...shareData, provider: 'weixin', scene, type: shareKind.webPage, imageUrl: thumbnail(shareData) }),
  1: ({ shareData }) => told({ ...shareData, provider: 'qq', type: shareKind.text, imageUrl: thumbnail(shareData) }),
  2: async ({ shareImage }, scene) => tell(!!shareImage && (await share({ provider: 'weixin', scene, type: shareKind.image, imageUrl: shareImage }))),
  3: ({ shareData }) => share({ ...shareData, provider: 'sinaweibo', type: shareKind.webPage, imageUrl: thumbnail(shareData) }),
  4: ({ shareLink }, scene) => told({ provider: 'weixin', scene, type: shareKind.text, summary: shareLink }),
  100: (shared) =>
    keep(
      copyText(linkText(shared)).then(
        () => msg('复制链接成功'),
        () => {},
      ),
    ),
  101: ({ shareImage }) =>
    keep(
      saveImage(shareImage).then(
        () => msg('保存成功', 1500, false, 'success'),
        () => msg('保存名片码失败'),
      ),
    ),
  111: ({ shareData: { href, title, mediaUrl, summary } }, scene) =>
    share({ provider: 'weixin', scene, type: shareKind.video, href, title, mediaUrl, summary }),
}

const keep = (work: Promise<void>) => work.then(() => false)

const told = async (content: ShareContent) => tell(await share(content))

function tell(isShared: boolean): boolean {
  msg(isShared ? '分享成功' : '分享失败')
  return isShared
}

export function linkText({ shareLink, shareImage, shareData, type }: Shared): string {
  const link = shareLink || shareImage || (shareData.href ?? '')
  if (type === 1) return `帮我点一下，咱俩都有奖励拿！${link}，点击注册下载LumiveyAPP，登录APP立领388超值大礼包！`
  if (type === 2) return `【Lumivey-${shareData.title ?? ''}】${link}`
  return link
}

export const shareTo = async ({ type, scene }: ShareEntry, shared: Shared): Promise<boolean> => (await targets[type]?.(shared, scene)) ?? false
