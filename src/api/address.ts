import { get, post, type PagedInside } from './request'
import type { AddressRecord } from './types/accounts'

export const getAddressList = get<PagedInside<AddressRecord>>('/receivers')
export const addAddress = post('/receiver/set')
export const setAddress = post('/receiver/default')
export const deleteAddress = post('/receiver/del')
