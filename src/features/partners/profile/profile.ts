import type { PartnerProfile } from '@/api/types/partner'
import { firstOf } from '@/shared/forms/typed'
import type { Rule } from '@/shared/forms/use-faults'

const text = (value: unknown) => String(value ?? '')

export const draftOf = (profile: PartnerProfile) => ({
  sex: profile.sex,
  true_name: text(profile.true_name),
  name: firstOf(text(profile.name), 8),
  mobile: text(profile.mobile),
  wx_num: text(profile.wx_num),
  qq_num: text(profile.qq_num),
  age: text(profile.age),
  birthday: text(profile.birthday),
  province_id: profile.province_id,
  city_id: profile.city_id,
  /** The server writes "-" where none is known. */
  city_name: profile.city_name === '-' ? '' : text(profile.city_name),
  address: text(profile.address),
  job: text(profile.job),
})
export type ProfileDraft = ReturnType<typeof draftOf>

export const profileRules: Rule<ProfileDraft>[] = [
  ['sex', '请选择性别', ({ sex }) => sex !== 1 && sex !== 2],
  ['true_name', '请输入您的真实姓名'],
  ['name', '请输入您的对外昵称'],
  ['wx_num', '请输入您的微信号'],
  ['age', '请输入您的年龄'],
  ['birthday', '请输入您的生日'],
  ['city_name', '请选择您的所在城市'],
  ['job', '请输入您的职业'],
]
