import { openWebPage } from './web'

export interface Destination {
  /** In the Chinese map datum. */
  latitude: number
  longitude: number
  name: string
}

export type OpenDirections = (destination: Destination) => void

/** The address opens the map app where it is installed, and the map's web page otherwise. */
const browserDirections: OpenDirections = ({ latitude, longitude, name }) => {
  const query = new URLSearchParams({ to: `${longitude},${latitude},${name}`, mode: 'car', coordinate: 'gaode', callnative: '1' })
  openWebPage(`https://uri.amap.com/navigation?${query}`)
}

/** Hands the place over to the phone's map app. Call it from a tap. */
export const openDirections: OpenDirections = (destination) => (window.LumiveyShell?.openDirections ?? browserDirections)(destination)
