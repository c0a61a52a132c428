import { read } from '@/api/read'
import type { NoticeContent } from '@/api/types/message'
import { clearBadge } from '@/phone/badge'
import { deviceInfo } from '@/phone/device'
import { clearNotices, onNoticeReceived, onNoticeTapped, type PushMessage } from '@/phone/push'
import { confirm } from '@/runtime/feedback'
import { switchTab } from '@/runtime/navigation'
import { mayLeaveAll } from '@/shared/forms/unsaved-work'
import { openContent } from '@/shared/links/open-content'

/** Opens what a notice speaks of; without a target it is the message tab. */
export async function selectPush(message: PushMessage) {
  const { route, data } = contentOf(message)
  // Some senders write 0 where there is none
  if (typeof data !== 'object') {
    if (await mayLeaveAll()) switchTab('/pages/notice/notice')
  } else if (route === 'gwl-detail') openContent(data, { ownPlayer: true })
}

/** A payload that came as plain text leads nowhere in particular. */
const contentOf = ({ payload }: PushMessage): NoticeContent => (typeof payload === 'object' && read('notice', payload)) || {}

function claerBadge() {
  if (deviceInfo().platform !== 'ios') return
  clearBadge()
  clearNotices()
}

/** Somebody tapped a notice. */
function _handlePush(message: PushMessage) {
  claerBadge()
  void selectPush(message)
}

/** A notice came while the app was open. */
async function _handlePush1(message: PushMessage) {
  claerBadge()
  const text = contentOf(message).content
  if (await confirm({ title: message.title || (text ? undefined : '你有一条新消息'), text })) await selectPush(message)
}

export function followPushNotices() {
  claerBadge()
  onNoticeTapped(_handlePush)
  onNoticeReceived(_handlePush1)
}
