import { overPlugin } from './native'
import type { OneTap } from './one-tap'
import { simulatedOneTap } from './simulated'

export type { OneTap, OneTapListeners, OneTapResult, OneTapWidget } from './one-tap'

const plugin = window.LumiveyShell?.oneTap

export const oneTap: OneTap = plugin ? overPlugin(plugin) : simulatedOneTap
