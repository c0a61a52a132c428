/** Which picture shows a record. Numbers are those of the files in server/pictures. */

const pick = (numbers: readonly number[], id: number) => numbers[id % numbers.length] ?? 1

const faces = {
  male: { younger: [3, 9, 12, 18, 21, 25, 28, 30], older: [6, 14, 32] },
  female: { younger: [1, 2, 4, 5, 7, 11, 13, 15, 19, 20, 22, 23, 24, 27, 29, 31], older: [8, 17, 26] },
}

export function userPicture({ id, info }: { id: number; info: { sex: number; birthday: string } }): string {
  const { younger, older } = info.sex === 1 ? faces.male : faces.female
  return `avatar/${pick(info.birthday && info.birthday < '1973' ? older : younger, id)}.jpg`
}

export const doctorPicture = ({ id, sex }: { id: number; sex: number }) => `doctor/${pick(sex === 1 ? [2, 4, 6, 8, 11] : [1, 3, 5, 7, 9, 10, 12], id)}.jpg`

const isDental = (type: number) => type >= 8 && type <= 11

export const clinicLogo = ({ id, type }: { id: number; type: number }) =>
  `clinic/${pick(isDental(type) ? [4, 15, 1] : [1, 2, 3, 5, 6, 7, 8, 9, 11, 12, 13, 14, 16], id)}.jpg`

/** The front first, then its rooms. */
export const clinicPlaces = ({ type }: { type: number }) => (isDental(type) ? [5, 13, 9, 12] : [1, 9, 11, 12, 10]).map((number) => `place/${number}.jpg`)

/** Per kind of shop: its logo, and its front and rooms. */
const shopKinds: Record<number, { logos: number[]; fronts: number[]; rooms: number[] }> = {
  2001: { logos: [3, 11, 15], fronts: [2, 3], rooms: [11, 10] },
  2002: { logos: [14, 7], fronts: [4, 6], rooms: [14] },
  2003: { logos: [6, 5, 9], fronts: [3, 7], rooms: [15] },
  2004: { logos: [12, 2, 10], fronts: [8, 6], rooms: [16] },
  2005: { logos: [8, 1], fronts: [7], rooms: [10] },
  2006: { logos: [16, 13], fronts: [2, 7], rooms: [10] },
}

export function shopPictures({ id, cate_id }: { id: number; cate_id: number }) {
  const { logos = [1], fronts = [2], rooms = [10] } = shopKinds[cate_id] ?? {}
  return { logo: `clinic/${pick(logos, id)}.jpg`, gallery: [pick(fronts, id), ...rooms].map((number) => `place/${number}.jpg`) }
}

/** By project of the encyclopaedia, in ranges that end with the number given. */
const projectPictures: [last: number, pictures: number[]][] = [
  [1, [2, 18, 1]],
  [3, [3, 2]],
  [4, [23, 3]],
  [6, [20, 25]],
  [7, [17, 1]],
  [8, [18, 32]],
  [9, [23, 18]],
  [10, [30, 18]],
  [12, [2]],
  [13, [3]],
  [14, [24, 19]],
  [16, [3, 19]],
  [22, [5]],
  [27, [6]],
  [34, [7]],
  [35, [4, 7]],
  [40, [4, 25]],
  [41, [15]],
  [42, [22]],
  [43, [15, 5]],
  [44, [22]],
  [45, [8]],
  [46, [29]],
  [48, [8]],
  [50, [9]],
  [51, [15]],
  [52, [21]],
  [53, [9]],
  [56, [10]],
  [57, [11]],
  [60, [10]],
]

/** The main picture first. */
export function treatmentPictures(projectId: number, id: number): string[] {
  const numbers = projectPictures.find(([last]) => projectId <= last)?.[1] ?? [1]
  const main = pick(numbers, id)
  return [main, ...numbers.filter((number) => number !== main)].map((number) => `treatment/${number}.jpg`)
}

const servicePictures: Record<number, string> = {
  200101: 'treatment/24',
  200102: 'treatment/17',
  200103: 'treatment/19',
  200104: 'treatment/32',
  200105: 'treatment/13',
  2002: 'treatment/31',
  200204: 'treatment/26',
  2003: 'treatment/14',
  200304: 'treatment/16',
  200305: 'treatment/16',
  200401: 'treatment/13',
  200402: 'treatment/26',
  200403: 'treatment/27',
  200404: 'treatment/12',
  200405: 'treatment/13',
  2005: 'post/9',
  2006: 'post/17',
}

export const servicePicture = (categoryId: number) => `${servicePictures[categoryId] ?? servicePictures[Math.floor(categoryId / 100)] ?? 'treatment/19'}.jpg`

const categoryIcons: Record<number, string> = {
  4: 'drop',
  5: 'lash',
  6: 'nose',
  7: 'contour',
  9: 'syringe',
  10: 'brow',
  12: 'figure',
  15: 'hair',
  17: 'tooth',
  20: 'flower',
  2001: 'mask',
  2002: 'scissors',
  2003: 'nail-polish',
  2004: 'lotus',
  2005: 'figure',
  2006: 'lips',
}

/** Second and third levels show the icon of the branch they belong to. */
export function categoryIcon(id: number): string {
  for (let code = id; code >= 1; code = Math.floor(code / 100)) if (categoryIcons[code]) return `icon/${categoryIcons[code]}.png`
  return 'icon/flower.png'
}

/** Covers of posts and diaries. */
export const postPictures = (id: number, count = 1) => Array.from({ length: count }, (_, index) => `post/${((id * 7 + index * 5) % 24) + 1}.jpg`)
