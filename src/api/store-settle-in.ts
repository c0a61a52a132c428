import { get, post } from './request'

/** With `prepare` 1: the form's options; else it files the store's data for audit. */
export const setAddStore = post('/lifebeauty/join')
/** With `prepare` 1: the tabs alone. */
export const getStoreAudit = get('/lifebeauty/storeapprovelist')
export const getStoreInfo = get('/lifebeauty/storeedit')
