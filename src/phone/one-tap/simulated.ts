import { deviceInfo } from '../device'
import { drawOverApp } from '../simulated/over-app'
import { simulation } from '../simulated/state'
import type { OneTap, OneTapResult } from './one-tap'

let drawn: Promise<() => void> | undefined

/** Behaves as the plugin does: on iOS every result closes the screen, elsewhere it stays open until it is closed. */
export const simulatedOneTap: OneTap = {
  init: async () => {},
  // A carrier recognises the number by the phone's mobile data.
  prefetch: async () => simulation.mobileData,
  open({ onWidget, onOpen, onResult }) {
    simulatedOneTap.close()
    const closedByPerson = () => {
      simulatedOneTap.close()
      void onResult({ kind: 'closed' })
    }
    const answer = (result: OneTapResult) => {
      if (deviceInfo().platform === 'ios') simulatedOneTap.close()
      return onResult(result)
    }
    drawn = drawOverApp(() => import('./OneTapScreen.vue'), { answer, onWidget, onClose: closedByPerson })
    drawn.then(
      () => onOpen(true),
      () => onOpen(false),
    )
  },
  close() {
    drawn?.then((remove) => remove()).catch(() => {})
    drawn = undefined
  },
}
