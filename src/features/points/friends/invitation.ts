import { imageUrl } from '@/api/environment'
import type { InviteSummary } from '@/api/types/points'
import { told } from '@/shared/cards/told'
import type { ShareData } from '@/shared/share/share-target'

/** First and last moment of the campaign that has a sign-up page of its own, in the phone's time. */
const campaign = { from: new Date(2020, 3, 16), until: new Date(2020, 3, 30) }

/** The page where a friend signs up. The two pages name the inviter's code differently. */
export function inviteLink(webBase: string, code: string, now = new Date()): string {
  const isOn = campaign.from <= now && now <= campaign.until
  return `${webBase}/pagesA/register-upload/${isOn ? 'register-active?code=' : 'register?userCode='}${code}`
}

/** What friends see of an invitation. */
export const invitation = (webBase: string, { name, user_code }: InviteSummary): ShareData => ({
  title: `${told`我是${name}，`}送您388大礼包！`,
  summary: '注册下载立领大礼包，好友下单返等额积分！狂赚积分兑大牌',
  href: inviteLink(webBase, user_code),
  imageUrl: `${imageUrl}static/distribution/icon-distribution-logo.png`,
})
