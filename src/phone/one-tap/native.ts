/*
 * Gives the Android and iOS plugins one common shape. Callbacks of `init` and `prefetch` become
 * promises, while `open` passes events on to the listeners. Both adapters sort answers through
 * `withToken` and `withoutToken`, so plugin codes do not reach the caller.
 */
import { androidLook, iosLook } from './look'
import type { OneTap, OneTapResult } from './one-tap'
import { androidCodes, closedByPerson, iosCodes, type AndroidPlugin, type IosPlugin, type OneTapPlugin } from './plugin'

const withoutToken = (code?: number): OneTapResult => ({ kind: code === closedByPerson ? 'closed' : 'failed' })
/**
 * A login reported as successful but without a token counts as failed.
 */
const withToken = (token?: string): OneTapResult => (token ? { kind: 'token', token } : { kind: 'failed' })

/** The screen stays open until it is closed from here or by the person. */
const overAndroid = (plugin: AndroidPlugin): OneTap => ({
  init: (appid) => new Promise((ready) => plugin.init({ appid }, ready)),
  prefetch: () => new Promise((answer) => plugin.getPhoneInfo(({ code }) => answer(code === androidCodes.numberReady))),
  open({ onWidget, onOpen, onResult }) {
    plugin.setAuthThemeConfig(androidLook(), ({ result }) => onWidget(result))
    plugin.openLoginAuth(
      true,
      ({ code }) => onOpen(code === androidCodes.opened),
      ({ code, result }) => void onResult(code === androidCodes.loggedIn ? withToken(tokenIn(result)) : withoutToken(code)),
    )
  },
  close: () => plugin.finishAuthActivity(),
})

/**
 * Text that can't be parsed gives undefined, and so does a JSON `null`, which `?.` catches.
 * `withToken` turns both into 'failed'.
 */
function tokenIn(text = ''): string | undefined {
  try {
    return (JSON.parse(text) as { token?: string } | null)?.token
  } catch {
    return undefined
  }
}

/** The screen closes as soon as a result comes. */
const overIos = (plugin: IosPlugin): OneTap => ({
  init: (appid) => new Promise((ready) => plugin.init({ appid }, ready)),
  prefetch: () => new Promise((answer) => plugin.preGetPhonenumber(({ code }) => answer(code === iosCodes.numberReady))),
  open({ onWidget, onOpen, onResult }) {
    plugin.setCustomInterface(({ widgetId }) => onWidget(widgetId))
    plugin.quickAuthLoginWithConfigure(
      iosLook(window.innerWidth),
      ({ errorCode }) => onOpen(errorCode == null),
      ({ code, errorCode, data }) => {
        // Comes before `onResult`, so the screen is told to close before the listener acts,
        // whatever the result.
        plugin.finishAuthControllerCompletion()
        // The loose comparison takes an absent `errorCode` as success too.
        void onResult(errorCode == null ? withToken(data?.token) : withoutToken(code))
      },
    )
  },
  close: () => plugin.finishAuthControllerCompletion(),
})

export const overPlugin = (plugin: OneTapPlugin): OneTap => ('getPhoneInfo' in plugin ? overAndroid(plugin) : overIos(plugin))
