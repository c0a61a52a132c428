import { get, post, type CallData, type Paging, type Reply } from './request'
import type { Choice } from './types/common'
import type { Store, StoreForm } from './types/shop'

/** With `prepare` 1: the form's options; else it files the store's data for audit. */
export const setAddStore = post<Reply<StoreForm>>('/lifebeauty/join')
/** With `prepare` 1: the tabs alone. */
export const getStoreAudit = <Change = unknown>(data?: CallData) =>
  get<Reply<Paging & { data?: Change[]; status?: Choice[] }>>('/lifebeauty/storeapprovelist')(data)
export const getStoreInfo = get<Reply<Store>>('/lifebeauty/storeedit')
