import { getStorageSync, removeStorage, setStorage } from '../storage'
import type { Point } from '../coordinates'
import type { NoticeWay, PushMessage } from '../push'

/** What the developer panel makes the phone believe. Without it the phone modules see the browser as it is. */
export interface Simulation {
  wifi: boolean
  mobileData: boolean
  /** In the Chinese map datum; where the phone stands instead of its real place. */
  position?: Point
}

const positionKey = 'simulated.position'

export const simulation: Simulation = { wifi: true, mobileData: true }
// A phone that was moved stays where it is when the app starts again.
export const simulatedPosition = () => (simulation.position ??= getStorageSync(positionKey) || undefined)

export const connectionDropped = () => !simulation.wifi && !simulation.mobileData

const connectionListeners = new Set<() => void>()

export function simulateConnection(changes: Partial<Pick<Simulation, 'wifi' | 'mobileData'>>) {
  Object.assign(simulation, changes)
  connectionListeners.forEach((tell) => tell())
}

export function onConnectionSimulated(listener: () => void): () => void {
  connectionListeners.add(listener)
  return () => connectionListeners.delete(listener)
}

export function simulatePosition(position?: Point) {
  simulation.position = position
  void (position ? setStorage(positionKey, position) : removeStorage(positionKey))
}

const noticeListeners: Record<NoticeWay, Set<(message: PushMessage) => void>> = { tapped: new Set(), received: new Set() }

export function deliverNotice(way: NoticeWay, message: PushMessage) {
  noticeListeners[way].forEach((hear) => hear(message))
}

export function onSimulatedNotice(way: NoticeWay, listener: (message: PushMessage) => void): () => void {
  noticeListeners[way].add(listener)
  return () => noticeListeners[way].delete(listener)
}
