import { defineStore } from 'pinia'
import { environmentKey, webBase } from '@/api/environment'
import type { Token, UserInfo } from '@/api/types/accounts'
import { removeStorage, setStorage, type StorageKey } from '@/phone/storage'

/** Memory changes at once, storage follows; a write that fails costs the session its next restart and nothing else. */
const store = (key: StorageKey, value: unknown) => void setStorage(key, value).catch(() => {})
const forget = (key: StorageKey) => void removeStorage(key).catch(() => {})

export const useSession = defineStore('session', {
  state: () => ({
    hasLogin: false,
    access_token: '',
    refresh_token: '' as string | undefined,
    expires_in: '' as number | string | undefined,
    userInfo: {} as Partial<UserInfo>,
    beseUrlType: environmentKey,
    /** Web base of share and invitation links, without a path. */
    h5Url: webBase,
    user_mobile: '',
    /** The home tab may still show its new-user pop-up during this run. */
    isFastLogin: true,
    video_status: 0,
    /** 1 while the login page was opened from the one-tap screen: a login there returns to the page that asked. */
    shanYanInitStatus: 0 as 0 | 1,
    /** Route of the page that asked for a login. */
    shanIntoWebView: '',
    /** Route of the page that last loaded with the login guard. */
    shanCurrentView: '',
    /** Unix seconds of the last online-time report; 0 before the first. */
    onlineTime: 0,
  }),
  actions: {
    setOnlineTime(time: number) {
      this.onlineTime = time
    },
    setShanIntoWebView(route: string) {
      this.shanIntoWebView = route
    },
    setshanCurrentView(route: string) {
      this.shanCurrentView = route
    },
    setVidewStatus(status: number | string) {
      this.video_status = Number(status)
    },
    setFastLogin() {
      this.isFastLogin = false
    },
    setToken(token: Token) {
      this.hasLogin = true
      this.access_token = token.access_token
      this.refresh_token = token.refresh_token
      this.expires_in = token.expires_in
      store('_token', token)
    },
    setUserinfo(info: Partial<UserInfo>) {
      this.userInfo = info
      store('userInfo', info)
    },
    logout() {
      this.hasLogin = false
      this.access_token = ''
      this.refresh_token = ''
      this.expires_in = ''
      this.userInfo = {}
      forget('_token')
      forget('userInfo')
      // The notification that was read last was for this person alone
      forget('noticeInformItem')
    },
    setPhone(mobile: string) {
      this.user_mobile = mobile
    },
    setSYInitStatus(status: 0 | 1) {
      this.shanYanInitStatus = status
    },
  },
})
