import { convert, type Datum, type Point } from './coordinates'
import { askService } from './simulated/services'
import { choose } from './simulated/sheet'
import { simulatedPosition } from './simulated/state'

/** A place on the map, in the Chinese map datum. */
export interface Place extends Point {
  id: string
  name: string
  address: string
}

export interface LocationService {
  /** Rejects when the phone does not know or may not tell. */
  position: (datum: Datum) => Promise<Point>
  /** Places around a point, nearest first; with a keyword only those that match. */
  nearby: (around: Point, keyword: string) => Promise<Place[]>
  /** The phone's map, on which the person picks a place. Undefined when they closed it. */
  choose: (start?: Point) => Promise<Place | undefined>
}

const browserPosition = (datum: Datum) =>
  new Promise<Point>((resolve, reject) => {
    if (!navigator.geolocation) return reject(new Error('无法获取位置'))
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(convert({ latitude: coords.latitude, longitude: coords.longitude }, 'wgs84', datum)),
      ({ PERMISSION_DENIED, code }) => reject(new Error(code === PERMISSION_DENIED ? '没有定位权限' : '无法获取位置')),
      { timeout: 10_000, maximumAge: 60_000 },
    )
  })

const browser: LocationService = {
  async position(datum) {
    const simulated = simulatedPosition()
    return simulated ? convert(simulated, 'gcj02', datum) : browserPosition(datum)
  },
  nearby: ({ latitude, longitude }, keyword) => askService<Place[]>('places', { latitude, longitude, keyword }),
  async choose(start) {
    const around = start ?? (await currentPosition('gcj02', 3000).catch(() => cityCentre))
    let places: Place[] = []
    const { choice } = await choose({
      title: '选择位置',
      field: { label: '搜索', inputmode: 'search' },
      options: async (keyword) => {
        places = await nearbyPlaces(around, keyword.trim())
        return places.map(({ id, name, address }) => ({ value: id, text: name, note: address }))
      },
      buttons: [{ value: 'cancel', text: '取消' }],
    })
    return places.find(({ id }) => id === choice)
  },
}

/** Where the map opens while the phone does not know where it is. */
const cityCentre: Point = { latitude: 24.4798, longitude: 118.0894 }

const shell = () => window.LumiveyShell?.location

/** Where the phone is. The time limit also ends a permission question that nobody answers. */
export async function currentPosition(datum: Datum = 'gcj02', limit = 10_000): Promise<Point> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('定位超时')), limit)
  })
  return Promise.race([shell()?.position?.(datum) ?? browser.position(datum), late]).finally(() => clearTimeout(timer))
}

export const nearbyPlaces = (around: Point, keyword = '') => shell()?.nearby?.(around, keyword) ?? browser.nearby(around, keyword)

/** The place at a point of the Chinese map datum, as the phone itself names it. */
export async function placeAt(point: Point): Promise<Place> {
  const [nearest] = await nearbyPlaces(point)
  if (!nearest) throw new Error('附近没有找到地点')
  return nearest
}

export const choosePlace = (start?: Point) => shell()?.choose?.(start) ?? browser.choose(start)
