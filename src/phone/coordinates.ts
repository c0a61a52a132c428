/** 'wgs84' is what satellites say; 'gcj02' is the shifted datum of every map that is published in China. */
export type Datum = 'wgs84' | 'gcj02'

export interface Point {
  latitude: number
  longitude: number
}

const axis = 6378245
/**
 * Already the square of the eccentricity: the formulas below use it as it is where the ellipsoid's
 * have e².
 */
const eccentricity = 0.006693421622965943

const inChina = ({ latitude, longitude }: Point) => longitude > 72.004 && longitude < 137.8347 && latitude > 0.8293 && latitude < 55.8271

/** The published approximation of the shift, in degrees. */
function shiftAt({ latitude, longitude }: Point): Point {
  const x = longitude - 105
  const y = latitude - 35
  const wave = (size: number, value: number) => size * Math.sin(value * Math.PI)
  const common = (wave(20, 6 * x) + wave(20, 2 * x)) * (2 / 3)
  const north =
    -100 +
    2 * x +
    3 * y +
    0.2 * y * y +
    0.1 * x * y +
    0.2 * Math.sqrt(Math.abs(x)) +
    common +
    (wave(20, y) + wave(40, y / 3)) * (2 / 3) +
    (wave(160, y / 12) + wave(320, y / 30)) * (2 / 3)
  const east =
    300 +
    x +
    2 * y +
    0.1 * x * x +
    0.1 * x * y +
    0.1 * Math.sqrt(Math.abs(x)) +
    common +
    (wave(20, x) + wave(40, x / 3)) * (2 / 3) +
    (wave(150, x / 12) + wave(300, x / 30)) * (2 / 3)
  const radians = (latitude / 180) * Math.PI
  const curve = 1 - eccentricity * Math.sin(radians) ** 2
  // `north` and `east` are metres. Dividing them by the radius of curvature in that direction
  // gives radians, and 180 / π makes degrees of those.
  return {
    latitude: (north * 180) / (((axis * (1 - eccentricity)) / curve ** 1.5) * Math.PI),
    longitude: (east * 180) / ((axis / Math.sqrt(curve)) * Math.cos(radians) * Math.PI),
  }
}

/** Good to a metre or two. */
export function convert<Place extends Point>(place: Place, from: Datum, to: Datum): Place {
  // Nothing to shift: the caller gets the same object back, not a copy.
  if (from === to || !inChina(place)) return place
  const shift = shiftAt(place)
  // On the way back to 'wgs84' the shift is measured at the place already shifted, not at the true
  // one. It hardly changes over that distance, so subtracting it comes close without being exact.
  const sign = to === 'gcj02' ? 1 : -1
  return { ...place, latitude: place.latitude + sign * shift.latitude, longitude: place.longitude + sign * shift.longitude }
}
