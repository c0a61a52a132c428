import { defineStore } from 'pinia'
import { environmentKey, webBase } from '@/api/environment'
import type { Token, UserInfo } from '@/api/types/accounts'
import { removeStorage, setStorage, type StorageKey, type Stored } from '@/phone/storage'
import type { Path } from '@/runtime/pages'

/** Memory changes at once, storage follows; a write that fails costs the session its next restart and nothing else. */
const store = <Key extends StorageKey>(key: Key, value: Stored[Key]) => void setStorage(key, value).catch(() => {})
const forget = (key: StorageKey) => void removeStorage(key).catch(() => {})

/** What the storage has of the person who is logged in, beside the token. */
const personal: StorageKey[] = ['userInfo', 'setVidewStatus']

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
    shanIntoWebView: '' as Path | '',
    /** Route of the page that last loaded with the login guard. */
    shanCurrentView: '',
    /** Unix seconds of the last online-time report; 0 before the first. */
    onlineTime: 0,
  }),
  actions: {
    setOnlineTime(time: number) {
      this.onlineTime = time
    },
    setShanIntoWebView(route: Path) {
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
    /** Somebody logs in. Until their own record is there it is missing: nobody gets the name of whoever was here before. */
    setToken(token: Token) {
      this.enter(token)
      personal.forEach(forget)
      store('_token', token)
    },
    /** Takes a session into memory that the storage has already: from the last run, or from another window. */
    enter({ access_token, refresh_token, expires_in }: Token, userInfo: Partial<UserInfo> = {}) {
      Object.assign(this, { hasLogin: true, access_token, refresh_token, expires_in, userInfo })
    },
    setUserinfo(info: Partial<UserInfo>) {
      this.userInfo = info
      store('userInfo', info)
    },
    logout() {
      this.leave()
      forget('_token')
      personal.forEach(forget)
    },
    /** Ends the session in memory only, when another window has ended it. */
    leave() {
      Object.assign(this, { hasLogin: false, access_token: '', refresh_token: '', expires_in: '', userInfo: {} })
    },
    setPhone(mobile: string) {
      this.user_mobile = mobile
    },
    setSYInitStatus(status: 0 | 1) {
      this.shanYanInitStatus = status
    },
  },
})
