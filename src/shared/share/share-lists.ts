import type { ShareEntry } from './share-target'

const toWeixin = (type: number): ShareEntry[] => [
  { text: '微信好友', image: 'static/partner/wx.png', type, scene: 'WXSceneSession', provider: 'weixin' },
  { text: '朋友圈', image: 'static/partner/pyq.png', type, scene: 'WXSenceTimeline', provider: 'weixin' },
]
const toQq: ShareEntry = { text: 'qq好友', image: 'static/partner/icon-share-qq.png', type: 1, provider: 'qq' }
const copyLink: ShareEntry = { text: '复制链接', image: 'static/partner/icon-share-link-0.png', type: 100 }
const savePoster: ShareEntry = { text: '保存海报', image: 'static/partner/icon-share-image-1.png', type: 101 }
const saveCard: ShareEntry = { text: '保存到相册', image: 'static/partner/save_photo.png', type: 101 }

/** The targets that pages offer. */
export const shareLists = {
  page: [...toWeixin(0), toQq, copyLink],
  pageWithoutQq: [...toWeixin(0), copyLink],
  card: [...toWeixin(2), saveCard],
  poster: [...toWeixin(2), savePoster],
  posterAndLink: [...toWeixin(2), savePoster, copyLink],
  text: [copyLink, ...toWeixin(4)],
}
