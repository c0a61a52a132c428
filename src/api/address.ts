/*
 * Lists, saves and deletes a user's addresses and sets the default.
 */
import { get, post } from './request'

export const getAddressList = get('/receivers')
export const addAddress = post('/receiver/set')
export const setAddress = post('/receiver/default')
export const deleteAddress = post('/receiver/del')
