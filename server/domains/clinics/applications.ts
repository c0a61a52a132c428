/*
 * Offers the kinds of institutions and takes applications to join. The parameters are read into
 * one record, faultIn checks it, and only a record without a fault is appended to the world's
 * list.
 */
import type { SettleInApplication } from '@/api/types/hospital'
import { get, post } from '../../frame/endpoints'
import type { Params, Read } from '../../frame/params'
import { ok, refuse } from '../../frame/reply'
import { isMobile } from '../../records/accounts'
import { areaName } from '../../records/areas'
import { perWorld } from '../../world'

/** What an institution can be. */
const natures = [
  { id: 1, name: '民营医院' },
  { id: 2, name: '公立医院' },
  { id: 3, name: '品牌连锁' },
  { id: 4, name: '生活美容机构' },
  { id: 5, name: '齿科机构' },
]

/**
 * This list drives the Application type, the reading and the check for completeness, so a name
 * added here is required at once.
 */
const texts = [
  'settle_name',
  'settle_mobile',
  'company_name',
  'company_logo',
  'company_province',
  'company_city',
  'company_area',
  'company_address',
  'company_license',
] as const

/** An institution that wants to join, as it was sent. */
type Application = Record<(typeof texts)[number], string> & { company_nature: number; company_idcard: string[] }

export const applications = perWorld((): Application[] => [])

/**
 * Object.fromEntries forgets the literal keys, hence the cast; satisfies then holds the result
 * against the fields of the API type.
 */
const read = (params: Params<keyof SettleInApplication>): Application =>
  ({
    ...(Object.fromEntries(texts.map((name) => [name, params.text(name)])) as Record<(typeof texts)[number], string>),
    company_nature: params.number('company_nature'),
    company_idcard: params.list('company_idcard').map(String),
  }) satisfies Read<SettleInApplication>

/**
 * Gives the words for the first failed check, or undefined if all pass. With a bad mobile and no
 * licence, only the mobile is mentioned.
 */
function faultIn(application: Application): string | undefined {
  if (!isMobile(application.settle_mobile)) return '手机号格式有误'
  if (!natures.some(({ id }) => id === application.company_nature)) return '请选择性质'
  if (!areaName(Number(application.company_area))) return '请选择地址'
  // Empty entries do not count: one picture and an empty string make 1 and are refused, as are
  // three pictures.
  if (application.company_idcard.filter(Boolean).length !== 2) return '请上传身份证正反面照片'
  return texts.every((name) => application[name]) ? undefined : '请把资料填写完整'
}

export const joining = [
  get('/company/nature', () => ok(natures)),

  /** A corrected application comes beside the first one: anybody may send one, so nobody replaces another's. */
  post('/company/settle_in', ({ world, params }) => {
    const application = read(params)
    const fault = faultIn(application)
    if (fault) return refuse(fault)
    applications(world).push(application)
    return ok(null, { message: '提交成功' })
  }),
]
