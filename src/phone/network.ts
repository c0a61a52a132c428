import { deviceInfo } from './device'
import { connectionDropped, onConnectionSimulated, simulation } from './simulated/state'

/** 'unknown': there is a connection, but the phone can't name it. */
export type NetworkType = 'wifi' | '2g' | '3g' | '4g' | '5g' | 'ethernet' | 'unknown' | 'none'

export interface NetworkStatus {
  isConnected: boolean
  networkType: NetworkType
}

export interface Network {
  type: () => Promise<NetworkType>
  /** Answers how to stop listening. */
  onChange: (listener: (status: NetworkStatus) => void) => () => void
}

/** Only some browsers tell what they are connected by. */
interface Connection extends EventTarget {
  type?: string
  effectiveType?: string
}
const connection = () => (navigator as Navigator & { connection?: Connection }).connection

/** The server of a developer runs on the same computer, which needs no network for it. */
const isOffline = () => !navigator.onLine && !import.meta.env.DEV

function currentType(): NetworkType {
  if (isOffline() || connectionDropped()) return 'none'
  if (!simulation.wifi) return '4g'
  const { type, effectiveType } = connection() ?? {}
  if (type === 'cellular') return effectiveType === '2g' || effectiveType === '3g' ? effectiveType : '4g'
  if (type === 'wifi' || type === 'ethernet') return type
  // A computer that does not say is hardly ever on mobile data.
  return deviceInfo().platform === 'other' ? 'wifi' : 'unknown'
}

const browser: Network = {
  type: async () => currentType(),
  onChange(listener) {
    let known = currentType()
    const look = () => {
      const networkType = currentType()
      if (networkType === known) return
      known = networkType
      listener({ isConnected: networkType !== 'none', networkType })
    }
    const stopSimulated = onConnectionSimulated(look)
    window.addEventListener('online', look)
    window.addEventListener('offline', look)
    connection()?.addEventListener('change', look)
    return () => {
      stopSimulated()
      window.removeEventListener('online', look)
      window.removeEventListener('offline', look)
      connection()?.removeEventListener('change', look)
    }
  },
}

const network = () => window.LumiveyShell?.network ?? browser

export const networkType = () => network().type()
/** Phones often believe in a network that leads nowhere. Whatever the host answers, an error too, tells that there is one. */
export const hasNetwork = async () =>
  (await networkType()) !== 'none' &&
  fetch('/', { method: 'HEAD', cache: 'no-store', signal: AbortSignal.timeout(5000) }).then(
    () => true,
    () => false,
  )
export const onNetworkChange: Network['onChange'] = (listener) => network().onChange(listener)
