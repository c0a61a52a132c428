/*
 * Types the calls that list, store, delete and mark as default a delivery address, deriving what
 * is sent from the stored `AddressRecord` so that a field added there is asked for here too.
 */
import type { AddressRecord } from '../types/accounts'
import type { Id } from '../types/common'
import type { PagedInside, PageQuery } from './reply'

/**
 * `id` is omitted and then put back as optional, because intersecting with an optional `id` alone
 * would not loosen a required one.
 */
type AddressDraft = Omit<AddressRecord, 'id'> & { id?: Id; /** 3: written in the app. */ from_id: number }

export interface AddressCalls {
  'GET /receivers': { sends: PageQuery; gives: PagedInside<AddressRecord> }
  'POST /receiver/set': { sends: AddressDraft }
  'POST /receiver/default': { sends: { id: Id } }
  'POST /receiver/del': { sends: { id: Id } }
}
