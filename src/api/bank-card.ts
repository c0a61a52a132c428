import { get, post, type Reply } from './request'
import type { BankIdentity } from './types/partner'

export const bindingBank = post('/bank/binding')
export const getBindingBank = get<Reply<BankIdentity>>('/binding/info')
export const bindingBankEdit = post('/bank/edit')
export const verifyCode = post('/verify/code')
