/** The carrier's number-login plugin, which speaks a dialect of its own on each system. */

export interface AndroidPlugin {
  init: (application: { appid: string }, ready: () => void) => void
  getPhoneInfo: (answer: (reply: { code: number }) => void) => void
  /**
   * A tapped widget is named by `result` here but by `widgetId` on iOS, so the two callbacks can't
   * share one reader.
   */
  setAuthThemeConfig: (look: { uiConfig: object; widgets: object }, tapped: (widget: { result: string }) => void) => void
  openLoginAuth: (
    keepOpen: boolean,
    opened: (reply: { code: number }) => void,
    /** `result` is JSON text that holds the token. */
    answer: (reply: { code: number; result?: string }) => void,
  ) => void
  finishAuthActivity: () => void
}

export interface IosPlugin {
  init: (application: { appid: string }, ready: () => void) => void
  preGetPhonenumber: (answer: (reply: { code: number }) => void) => void
  setCustomInterface: (tapped: (widget: { widgetId: string }) => void) => void
  quickAuthLoginWithConfigure: (
    look: object,
    opened: (reply: { errorCode?: number | null }) => void,
    answer: (reply: { code?: number; errorCode?: number | null; data?: { token?: string } }) => void,
  ) => void
  finishAuthControllerCompletion: () => void
}

/**
 * No field says which system it is. Code must look for a method that only one side has, such as
 * `openLoginAuth`; `init` is on both.
 */
export type OneTapPlugin = AndroidPlugin | IosPlugin

/**
 * On Android 1000 stands for both `opened` and `loggedIn`: the number alone doesn't tell them
 * apart, only which callback of `openLoginAuth` received it.
 */
export const androidCodes = { numberReady: 1022, opened: 1000, loggedIn: 1000 }
export const iosCodes = { numberReady: 1000 }
export const closedByPerson = 1011
