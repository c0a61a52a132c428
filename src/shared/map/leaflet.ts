import 'leaflet/dist/leaflet.css'

/** The map library, loaded when the first map opens. */
export { divIcon, layerGroup, map, marker, tileLayer } from 'leaflet'
