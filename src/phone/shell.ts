/*
 * Describes the object through which a native shell replaces the browser's ways of doing things,
 * and declares it on `window`. Modules such as `payment.ts` and `push.ts` look their member up at
 * each call and fall back to their own version when it is absent. The imports are types only, so
 * nothing here loads those modules.
 */
import type { Album } from './album'
import type { ClearBadge } from './badge'
import type { CopyText } from './clipboard'
import type { Device } from './device'
import type { InstallPackage } from './installer'
import type { LocationService } from './location'
import type { OpenDirections } from './maps'
import type { Network } from './network'
import type { OneTapPlugin } from './one-tap/plugin'
import type { LockPortrait } from './orientation'
import type { Pay } from './payment'
import type { AskForPosition } from './permission'
import type { PushService } from './push'
import type { ScanCode } from './scanner'
import type { OpenAppSettings } from './settings'
import type { Share } from './share'
import type { Authorise } from './social-login'
import type { RequestTrack } from './tracking'
import type { OpenWebPage } from './web'

/**
 * What a native shell brings along: it sets `window.LumiveyShell` before the app loads.
 * What it leaves out is the browser's own, or a simulated sheet.
 */
export interface Shell {
  album: Partial<Album>
  /**
   * `permission.ts` picks this function with `??` before calling it, so it runs without the shell
   * as `this`. The same holds for `pay`, `share` and `scanCode`.
   */
  askForPosition: AskForPosition
  authorise: Authorise
  clearBadge: ClearBadge
  copyText: CopyText
  device: Device
  installPackage: InstallPackage
  location: Partial<LocationService>
  lockPortrait: LockPortrait
  network: Network
  oneTap: OneTapPlugin
  openAppSettings: OpenAppSettings
  openDirections: OpenDirections
  openWebPage: OpenWebPage
  pay: Pay
  /**
   * Taken whole or not at all: `push.ts` does not fill single missing methods from the browser's
   * version.
   */
  push: PushService
  requestTrack: RequestTrack
  scanCode: ScanCode
  share: Share
}

declare global {
  interface Window {
    LumiveyShell?: Partial<Shell>
  }
}
