/*
 * Checks how an order's receiver is filled from a mocked address book: by the default entry, a
 * chosen one or one edited for this order, unless something was typed first or the book can't be
 * read. The draft is replaced by a plain reactive object, so nothing carries over between tests.
 */
import { reactive } from 'vue'
import { beforeEach, expect, it, vi } from 'vitest'
import type { AddressRecord } from '@/api/types/accounts'
import { useReceiver } from './use-receiver'

const { getAddressList } = vi.hoisted(() => ({ getAddressList: vi.fn() }))
vi.mock('@/api/address', () => ({ getAddressList }))
vi.mock('@/shared/forms/use-draft', () => ({ useDraft: (initial: () => object) => reactive(initial()) }))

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
const answer = (...entries: AddressRecord[]) => getAddressList.mockResolvedValue({ data: { code: 0, data: { data: entries } } })

// The second entry is the default, so a receiver with id 2 can't come from merely taking the
// first. `void` matters: the mock is itself a function, and Vitest would call a returned function
// as cleanup.
beforeEach(() => void answer(entry(1), entry(2, 1)))

async function loaded(typed: Partial<AddressRecord> = {}) {
  const order = useReceiver([])
  expect(order.loading.value).toBe(true)
  // Runs before anything is awaited, so the typed fields are in place before the answer can
  // arrive.
  Object.assign(order.receiver, typed)
  // Either sign ends the wait, as a book that fails to load never fills the list.
  await vi.waitFor(() => expect(order.addressList.value.length || !order.loading.value).toBeTruthy())
  return order
}

it('goes by the default address, then by another one, and by what was edited for this order', async () => {
  const { receiver, addressList, choose, takeEdited } = await loaded()
  expect(receiver.id).toBe(2)
  choose(addressList.value[0]!)
  // Changes the receiver and also the entry with the same id in the list, while the other entry
  // stays as it was.
  takeEdited({ ...entry(1), address: '门口' })
  expect(receiver).toMatchObject({ id: 1, receiver_name: '林小满1', address: '门口' })
  expect(addressList.value.map(({ address }) => address)).toEqual(['门口', '2 号'])
})

it('begins anew with the default address when the book has changed', async () => {
  const { receiver, addressList, choose, renew } = await loaded()
  choose(addressList.value[0]!)
  // The new answer has to be set before `renew` asks again. The choice of entry 1 is then given up
  // for the default.
  answer(entry(1), { ...entry(2, 1), address: '新家' })
  await renew()
  expect(receiver).toMatchObject({ id: 2, address: '新家' })
})

it('keeps what was typed before the addresses came', async () => {
  const { receiver } = await loaded({ receiver_name: '陈屿' })
  expect(receiver).toMatchObject({ id: '', receiver_name: '陈屿', address: '' })
})

it('leaves the form to who has no address, also when the address book can’t be read', async () => {
  getAddressList.mockRejectedValue({ data: '' })
  const { receiver } = await loaded()
  expect(receiver).toMatchObject({ id: '', receiver_name: '' })
})
