import { overPlugin } from './native'
import type { OneTap } from './one-tap'
import { simulatedOneTap } from './simulated'

export type { OneTap, OneTapListeners, OneTapResult } from './one-tap'

function current(): OneTap {
  const plugin = window.LumiveyShell?.oneTap
  return plugin ? overPlugin(plugin) : simulatedOneTap
}

/** Looks for the shell with each call: it may be there only after this code has loaded. */
export const oneTap: OneTap = {
  init: (appid) => current().init(appid),
  prefetch: () => current().prefetch(),
  open: (listeners) => current().open(listeners),
  close: () => current().close(),
}
