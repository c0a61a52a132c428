import { reactive } from 'vue'
import { beforeEach, expect, it, vi } from 'vitest'
import type { AddressRecord } from '@/api/types/accounts'
import { newAddress } from '@/shared/addresses/address'
import { firstFault } from '@/shared/forms/use-faults'
import { buyerFields, buyerRules, useBuyer } from './use-buyer'

const { getAddressList } = vi.hoisted(() => ({ getAddressList: vi.fn() }))
vi.mock('@/api/address', () => ({ getAddressList }))
vi.mock('@/shared/use-draft', () => ({ useDraft: (initial: () => object) => reactive(initial()) }))

const entry = (id: number, is_default = 0): AddressRecord => ({
  id,
  receiver_name: `林小满${id}`,
  receiver_mobile: '13800138001',
  province_code: '350000',
  city_code: '350200',
  district_code: '350203',
  region: '福建省/厦门市/思明区',
  address: `${id} 号`,
  is_default,
})

beforeEach(() => void getAddressList.mockResolvedValue({ data: { code: 0, data: { data: [entry(1), entry(2, 1)] } } }))

async function loaded() {
  const buyer = useBuyer()
  expect(buyer.loading.value).toBe(true)
  await vi.waitFor(() => expect(buyer.loading.value).toBe(false))
  return buyer
}

it('goes by the default address, then by another one, and by what was edited for this order', async () => {
  const { buyer, addressList, choose, takeEdited } = await loaded()
  expect(buyerFields(buyer)).toMatchObject({ receiver_id: 2, addressDetail: '2 号' })
  choose(addressList.value[0]!)
  takeEdited({ ...entry(1), address: '门口' })
  expect(buyerFields(buyer)).toMatchObject({ receiver_id: 1, groupName: '林小满1', groupAddress: '', addressDetail: '门口' })
  expect(addressList.value.map(({ address }) => address)).toEqual(['门口', '2 号'])
})

it('leaves the form to who has no address, also when the address book can’t be read', async () => {
  getAddressList.mockRejectedValue({ data: '' })
  const { buyer } = await loaded()
  expect(buyerFields(buyer)).toMatchObject({ receiver_id: '', groupName: '' })
})

it.each([
  [{}, undefined],
  [{ receiver_name: '', receiver_mobile: '' }, '请填写姓名'],
  [{ receiver_mobile: '' }, '手机号不能为空'],
  [{ receiver_mobile: '12800138001', province_code: '' }, '手机号格式有误'],
  [{ province_code: '', address: '' }, '请选择地区'],
  [{ address: '' }, '请填写详细地址'],
])('an order with %j says %j', (change, words) => expect(firstFault({ ...newAddress(), ...entry(1), ...change }, buyerRules)?.[1]).toBe(words))
