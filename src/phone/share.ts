import { choose } from './simulated/sheet'

/** What is shared: the numbers are the share service's. */
export const shareKind = { webPage: 0, text: 1, image: 2, video: 4 } as const

export interface ShareContent {
  provider: 'weixin' | 'qq' | 'sinaweibo'
  /** WeChat only: a chat ("WXSceneSession") or the moments ("WXSenceTimeline"). */
  scene?: string
  type: (typeof shareKind)[keyof typeof shareKind]
  href?: string
  title?: string
  summary?: string
  /** The thumbnail, or the shared picture itself. */
  imageUrl?: string
  mediaUrl?: string
}

/** Answers whether it was shared: a cancelled share is a failed one. */
export type Share = (content: ShareContent) => Promise<boolean>

const targets = { weixin: '微信', qq: 'QQ', sinaweibo: '微博' }

const simulatedShare: Share = async ({ provider, scene, href, title, summary, imageUrl, mediaUrl }) => {
  const rows = [
    { label: '标题', value: title },
    { label: '摘要', value: summary },
    { label: '链接', value: href },
    { label: '视频', value: mediaUrl },
  ]
  const { choice } = await choose({
    title: `分享到${scene === 'WXSenceTimeline' ? '朋友圈' : targets[provider]}`,
    picture: imageUrl,
    rows: rows.flatMap(({ label, value }) => (value ? { label, value } : [])),
    buttons: [
      { value: 'success', text: '分享成功' },
      { value: 'failure', text: '分享失败' },
      { value: 'cancel', text: '取消分享' },
    ],
  })
  return choice === 'success'
}

export const share: Share = async (content) => {
  try {
    return await (window.LumiveyShell?.share ?? simulatedShare)(content)
  } catch {
    return false
  }
}
