import { areaList } from '@vant/area-data'
import { get, post, signedIn, type Endpoint } from '../frame/endpoints'
import type { Params } from '../frame/params'
import { ok, pagedInside, pageOf, refuse, type Body } from '../frame/reply'
import { perWorld, type World } from '../world'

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

const book = perWorld(() => ({ lastId: seeds.length, all: seeds.map((address) => ({ ...address })) }))

/** The default address first, then the newest. */
const addressesOf = (world: World, userId: number): Address[] =>
  book(world)
    .all.filter((address) => address.user_id === userId)
    .toSorted((a, b) => b.is_default - a.is_default || b.id - a.id)

export const addressOf = (world: World, userId: number, id: number) => addressesOf(world, userId).find((address) => address.id === id)

/** There is at most one: the former gives way. */
function makeDefault(world: World, chosen: Address) {
  for (const address of addressesOf(world, chosen.user_id)) address.is_default = Number(address === chosen)
}

const most = 20
const done: Body = ok(null, { message: '操作成功' })

const fieldsOf = (params: Params) => ({
  receiver_name: params.text('receiver_name').slice(0, 30),
  receiver_mobile: params.text('receiver_mobile').slice(0, 20),
  province_code: params.text('province_code'),
  city_code: params.text('city_code'),
  district_code: params.text('district_code'),
  region: params.text('region').slice(0, 100),
  address: params.text('address').slice(0, 200),
})

function faultIn({ receiver_name, receiver_mobile, district_code, region, address }: ReturnType<typeof fieldsOf>): string {
  if (!receiver_name) return '请填写收货人'
  if (!/^\d{5,}$/.test(receiver_mobile)) return '手机号码格式有误'
  if (!region || !areaList.county_list[district_code]) return '请选择所在地区'
  return address ? '' : '请填写详细地址'
}

export const addresses: Endpoint[] = [
  get(
    '/receivers',
    signedIn(({ world, userId, params }) =>
      pagedInside(pageOf(addressesOf(world, userId), params, most)),
    ),
  ),

  post(
    '/receiver/set',
    signedIn(({ world, userId, params }) => {
      const fields = fieldsOf(params)
      const fault = faultIn(fields)
      if (fault) return refuse(fault)

      const known = addressOf(world, userId, params.number('id'))
      if (params.text('id') && !known) return refuse('地址不存在')
      const records = book(world)
      if (!known && addressesOf(world, userId).length >= most) return refuse(`最多保存${most}个收货地址`)

      const address = Object.assign(known ?? { id: ++records.lastId, user_id: userId, is_default: 0 }, fields)
      if (!known) records.all.push(address)
      if (params.number('is_default')) makeDefault(world, address)
      else address.is_default = 0
      return ok(null, { message: '保存成功' })
    }),
  ),

  post(
    '/receiver/default',
    signedIn(({ world, userId, params }) => {
      const address = addressOf(world, userId, params.number('id'))
      if (!address) return refuse('地址不存在')
      makeDefault(world, address)
      return done
    }),
  ),

  post(
    '/receiver/del',
    signedIn(({ world, userId, params }) => {
      const address = addressOf(world, userId, params.number('id'))
      if (!address) return refuse('地址不存在')
      if (address.is_default) return refuse('默认地址无法删除')
      const records = book(world)
      records.all = records.all.filter((other) => other !== address)
      return done
    }),
  ),
]
