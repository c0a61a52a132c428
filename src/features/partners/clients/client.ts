/*
 * Holds the choices, the empty draft, the rules and both conversions for a client's form. A stored
 * client passes through `draftOf` into the form, is checked against `clientRules`, and leaves
 * through `clientFields`. The two conversions mirror each other on the source: one that is not on
 * the list is shown as `other` with its text in `channel`, and is put back into `source_method`
 * when sent.
 */
import type { Client } from '@/api/types/partner'
import { dateText } from '@/shared/time/dates'
import type { Rule } from '@/shared/forms/use-faults'
import { isMobile } from '@/shared/login/phone-number'

const choices = (names: readonly string[]) => names.map((name) => ({ value: name, name }))

/**
 * 0 is not among these values: the draft uses it for no choice.
 */
export const intends = [
  { value: 1, name: '重要' },
  { value: 2, name: '潜在' },
  { value: 3, name: '一般' },
  { value: 4, name: '回收' },
]
export const other = '其他'
export const sources = choices(['微信', '快商通', '美团', '大众点评', '糯米网', '微博', 'QQ', '论坛', other])

/** How people speak of a client. */
export const titleOf = ({ sex }: { sex?: number }) => (sex === 1 ? '先生' : '女士')

/** What a client's form holds: `source_method` as it was chosen, the typed channel beside it. */
export const newClient = () => ({
  sex: 2,
  name: '',
  telphone: '',
  mobile: '',
  age: '',
  birthday: '',
  wx_num: '',
  province_id: '' as string | number,
  city_id: '' as string | number,
  city_name: '',
  address: '',
  job: '',
  income_level: '',
  source_method: '',
  channel: '',
  qq_num: '',
  id_number: '',
  intend: 0,
  latent_demand: '',
  information: '',
})
export type ClientDraft = ReturnType<typeof newClient>

/**
 * `other` itself does not count as known, so a stored '其他' also lands in `channel` and the field
 * is not left empty.
 */
const isKnownSource = (source: string) => source !== other && sources.some(({ value }) => value === source)
const text = (value: unknown) => String(value ?? '')

/**
 * A client stored without a source opens as `other` with an empty channel, which `clientRules`
 * refuses until one is typed. An `intend` outside the list becomes 0.
 */
export function draftOf(client: Client): ClientDraft {
  const source = text(client.source_method)
  return {
    sex: client.sex === 1 ? 1 : 2,
    name: client.name,
    telphone: client.telphone,
    mobile: text(client.mobile),
    age: text(client.age),
    birthday: text(client.birthday),
    wx_num: text(client.wx_num),
    province_id: client.province_id ?? '',
    city_id: client.city_id ?? '',
    city_name: client.province_id ? text(client.city_name) : '',
    address: text(client.address),
    job: text(client.job),
    income_level: text(client.income_level),
    source_method: isKnownSource(source) ? source : other,
    channel: isKnownSource(source) ? '' : source,
    qq_num: text(client.qq_num),
    id_number: text(client.id_number),
    intend: intends.some(({ value }) => value === client.intend) ? client.intend! : 0,
    latent_demand: text(client.latent_demand),
    information: text(client.information),
  }
}

/**
 * The order matters, as `firstFault` reports the first rule that fails. The second mobile number
 * may stay empty, and is checked only once something is typed.
 */
export const clientRules: Rule<ClientDraft>[] = [
  ['name', '请输入客户的姓名'],
  ['telphone', '手机号1格式有误', ({ telphone }) => !isMobile(telphone)],
  ['mobile', '手机号2格式有误', ({ mobile }) => !!mobile && !isMobile(mobile)],
  ['wx_num', '请输入客户的微信号'],
  ['source_method', '请选择来源方式'],
  ['channel', '请输入来源渠道名称', ({ source_method, channel }) => source_method === other && !channel],
]

/** The registration date is that of the last save. The phone's own city goes along with every call, so a client without one sends none. */
export function clientFields(draft: ClientDraft) {
  // What is taken out here is sent only under a condition or in another form. Spreading '' or 0
  // adds no property, so an empty age or an `intend` of 0 is left out, and a province without a
  // city sends neither.
  const { channel, city_name, source_method, province_id, city_id, age, income_level, intend, ...written } = draft
  return {
    ...written,
    source_method: source_method === other ? channel : source_method,
    write_at: dateText(),
    ...(province_id && city_id && { province_id, city_id }),
    ...(age && { age }),
    ...(income_level && { income_level }),
    ...(intend && { intend }),
  }
}
