import { perWorld, type World } from '../world'

/** Where people have things sent to. */
export interface Address {
  id: number
  user_id: number
  receiver_name: string
  receiver_mobile: string
  province_code: string
  city_code: string
  district_code: string
  /** The names of province, city and district, joined by "/". */
  region: string
  address: string
  is_default: number
}

const seeds: Address[] = [
  {
    id: 1,
    user_id: 1,
    receiver_name: '林小满',
    receiver_mobile: '13800138001',
    province_code: '350000',
    city_code: '350200',
    district_code: '350203',
    region: '福建省/厦门市/思明区',
    address: '环岛路书香花园 12 号楼 1602 室',
    is_default: 1,
  },
  {
    id: 2,
    user_id: 1,
    receiver_name: '林妈妈',
    receiver_mobile: '13950012345',
    province_code: '350000',
    city_code: '350100',
    district_code: '350104',
    region: '福建省/福州市/仓山区',
    address: '上三路 78 号侨福苑 3 座 502 室，放在门口的蓝色箱子里就可以，家里常常没人听到门铃',
    is_default: 0,
  },
]

export const addressBook = perWorld(() => ({ lastId: seeds.length, all: seeds.map((address) => ({ ...address })) }))

/** The default address first, then the newest. */
export const addressesOf = (world: World, userId: number): Address[] =>
  addressBook(world)
    .all.filter((address) => address.user_id === userId)
    .toSorted((a, b) => b.is_default - a.is_default || b.id - a.id)

export const addressOf = (world: World, userId: number, id: number) => addressesOf(world, userId).find((address) => address.id === id)

/** There is at most one: the former gives way. */
export function makeDefault(world: World, chosen: Address) {
  for (const address of addressesOf(world, chosen.user_id)) address.is_default = Number(address === chosen)
}

/** The whole address in one line. */
export const addressText = ({ region, address }: Pick<Address, 'region' | 'address'>) => region.replaceAll('/', '') + address
