import { deviceId } from './device'
import { onSimulatedNotice } from './simulated/state'

export interface PushPayload {
  content?: string
  /** What to open. */
  route?: string
  data?: { type: number | string; id: number | string } | null
}

export interface PushMessage {
  title: string
  /** Some senders give a plain text. */
  payload?: PushPayload | string | null
}

/** 'tapped': the person tapped the notice; 'received': it came while the app was open. */
export type NoticeWay = 'tapped' | 'received'

export interface PushService {
  clientId: () => Promise<string>
  onNotice: (way: NoticeWay, listener: (message: PushMessage) => void) => () => void
  clearNotices: () => void
}

/** A browser shows no notices of its own; the developer panel delivers them. */
const browser: PushService = {
  clientId: deviceId,
  onNotice: onSimulatedNotice,
  clearNotices: () => {},
}

const push = () => window.LumiveyShell?.push ?? browser

/** Where the server sends this installation's notices. */
export const pushClientId = () => push().clientId()
export const onNoticeTapped = (listener: (message: PushMessage) => void) => push().onNotice('tapped', listener)
export const onNoticeReceived = (listener: (message: PushMessage) => void) => push().onNotice('received', listener)
/** Removes the app's notices from the phone's notification centre. */
export const clearNotices = () => push().clearNotices()
