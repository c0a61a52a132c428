/*
 * Binds, reads and edits a bank card, and posts to /verify/code.
 */
import { get, post } from './request'

export const bindingBank = post('/bank/binding')
export const getBindingBank = get('/binding/info')
export const bindingBankEdit = post('/bank/edit')
export const verifyCode = post('/verify/code')
