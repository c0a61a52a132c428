import { existUser } from '@/api/user-centre'

/** Whether somebody is registered with this number. Nobody gets a code to register who already is: an account that stands there afterwards is the new one. */
export const hasAccount = async (mobile: string) => (await existUser({ mobile })).data.code === 0
