import { useSession } from '@/store/session'

/** The payment password that was typed first, until it has been typed again: in memory alone, and for whoever typed it. */
let result = { digits: '', user: undefined as unknown }

export const keepFirstEntry = (digits: string) => {
  result = { digits, user: useSession().userInfo.id }
}
export const firstEntry = () => (result.user === useSession().userInfo.id ? result.digits : '')
export const forgetFirstEntry = () => {
  result = { digits: '', user: undefined }
}
