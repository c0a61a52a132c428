/** Which picture shows a record. Numbers are those of the files in server/pictures. */

const pick = (numbers: readonly number[], id: number) => numbers[id % numbers.length] ?? 1

/** Once all drawings are taken, they come again in other colours: no two records share a face or a logo. */
const pickOwn = (numbers: readonly number[], id: number) => `${pick(numbers, id)}-${Math.floor(id / numbers.length) + 1}`

const faces = {
  male: { younger: [3, 9, 12, 18, 21, 25, 28, 30], older: [6, 14, 32] },
  female: { younger: [1, 2, 4, 5, 7, 11, 13, 15, 19, 20, 22, 23, 24, 27, 29, 31], older: [8, 17, 26] },
}

export function userPicture({ id, info }: { id: number; info: { sex: number; birthday: string } }): string {
  const { younger, older } = info.sex === 1 ? faces.male : faces.female
  return `avatar/${pickOwn(info.birthday && info.birthday < '1973' ? older : younger, id)}.jpg`
}

export const doctorPicture = ({ id, sex }: { id: number; sex: number }) =>
  `doctor/${pickOwn(sex === 1 ? [2, 13, 8, 14, 4, 16, 17, 11, 18, 19, 6, 20, 15, 21] : [1, 22, 3, 23, 5, 24, 7, 25, 10, 26, 12, 27, 9, 28, 29], id)}.jpg`

const isDental = (type: number) => type >= 8 && type <= 11

export const clinicLogo = ({ id, type }: { id: number; type: number }) =>
  `clinic/${pickOwn(isDental(type) ? [4, 17, 18, 19, 15] : [1, 2, 3, 5, 6, 7, 8, 9, 11, 12, 13, 14, 16], id)}.jpg`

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
  return { logo: `clinic/${pickOwn(logos, id)}.jpg`, gallery: [pick(fronts, id), ...rooms].map((number) => `place/${number}.jpg`) }
}

/** What suits each project of the encyclopaedia. */
const projectPictures: Record<number, number[]> = {
  1: [33, 34, 2, 23, 36],
  2: [35, 3, 36],
  3: [36, 3, 35, 23, 28],
  4: [37, 23, 3],
  5: [20, 38, 25],
  6: [38, 20, 23],
  7: [40, 17, 39, 1, 25, 4],
  8: [72, 18, 41],
  9: [42, 41, 23],
  10: [73, 43, 30],
  11: [44, 2, 34],
  12: [44, 25, 2],
  13: [34, 3, 36],
  14: [24, 19, 17],
  15: [23, 35, 3],
  16: [45, 37, 23],
  17: [48, 5, 46, 16],
  18: [49, 46, 5, 16],
  19: [5, 48, 49],
  20: [47, 46, 16],
  21: [16, 5, 48],
  22: [46, 49, 48],
  23: [6, 52, 50],
  24: [51, 6, 50],
  25: [50, 52, 6, 51],
  26: [52, 51, 50],
  27: [50, 51, 52],
  28: [54, 7, 53],
  29: [7, 54, 53],
  30: [55, 54, 53],
  31: [7, 56, 54],
  32: [55, 53, 7],
  33: [43, 53, 7],
  34: [53, 43, 54],
  35: [7, 56, 4],
  36: [57, 4, 58, 56],
  37: [58, 56, 4, 25],
  38: [25, 56, 58],
  39: [4, 58, 56],
  40: [4, 56, 58],
  41: [59, 15],
  42: [61, 22],
  43: [15, 59],
  44: [60, 22, 61],
  45: [62, 8, 63],
  46: [29, 62, 8],
  47: [8, 62, 63],
  48: [63, 62, 8],
  49: [64, 9, 65],
  50: [64, 9, 31],
  51: [15, 59],
  52: [66, 21, 2],
  53: [65, 9, 64],
  54: [68, 69, 67, 10],
  55: [71, 67, 10],
  56: [67, 71, 10],
  57: [11, 67, 69],
  58: [70, 69, 10],
  59: [69, 10, 70],
  60: [10, 69, 71, 67],
}

/** The main picture first: each treatment names its own, so that those that stand side by side differ. */
export const treatmentPictures = ({ project_id, picture }: { project_id: number; picture: number }) =>
  [...new Set([picture, ...(projectPictures[project_id] ?? [])])].map((number) => `treatment/${number}.jpg`)

/** What suits each kind of service of the shops. */
const servicePictures: Record<number, number[]> = {
  200101: [24, 84, 19],
  200102: [17, 39, 84],
  200103: [19, 83, 84],
  200104: [32, 84, 47],
  200105: [13, 26, 83],
  200201: [31, 74, 76],
  200202: [77, 74],
  200203: [75, 76],
  200204: [76, 65, 83],
  200205: [77, 31],
  200301: [14, 78, 79],
  200302: [78, 79, 14],
  200303: [79, 83, 78],
  200304: [80, 16, 5],
  200305: [16, 80, 5],
  200401: [13, 83, 12, 26],
  200402: [26, 13, 12, 83],
  200403: [27, 12, 83],
  200404: [12, 83, 13, 26],
  200405: [21, 13, 26],
  200501: [82, 85, 86],
  200502: [85, 82, 86],
  200503: [86, 82],
  200504: [85, 82],
  200601: [81, 61, 59],
  200602: [61, 81, 59],
  200603: [81, 61],
  200604: [59, 81, 61],
}

/** The pictures of a shop's services, in their order: each takes the one that the shop has used least. */
export function shopServicePictures(services: readonly { cate_id: number }[]): string[] {
  const used: number[] = []
  const timesUsed = (picture: number) => used.filter((one) => one === picture).length
  for (const { cate_id } of services) {
    const fitting = servicePictures[cate_id] ?? [19]
    used.push(fitting.toSorted((one, other) => timesUsed(one) - timesUsed(other))[0] ?? 19)
  }
  return used.map((number) => `treatment/${number}.jpg`)
}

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
