import type { Id } from '@/api/types/common'
import type { SettleInApplication } from '@/api/types/hospital'
import { isMobile } from '@/shared/login/phone-number'
import type { Rule } from '@/shared/forms/use-faults'

/** Whom the platform calls back. */
export type Contact = Pick<SettleInApplication, 'settle_name' | 'settle_mobile'>

export const contactRules: Rule<Contact>[] = [
  ['settle_name', '请输入姓名'],
  ['settle_mobile', '手机号不能为空'],
  ['settle_mobile', '手机号格式有误', ({ settle_mobile }) => !isMobile(settle_mobile)],
]

/** What the form asks of the institution. Each picture stands in a list, as the grids hand it over. */
export const newPapers = () => ({
  nature: { id: '' as Id, name: '' },
  name: '',
  logo: [] as string[],
  region: { names: [] as string[], codes: [] as string[] },
  address: '',
  idFront: [] as string[],
  idBack: [] as string[],
  licence: [] as string[],
})
export type Papers = ReturnType<typeof newPapers>

export const hasPapers = (papers: Papers) => JSON.stringify(papers) !== JSON.stringify(newPapers())

export const papersRules: Rule<Papers>[] = [
  ['nature', '请选择性质', ({ nature }) => !nature.name],
  ['name', '请先写机构名称'],
  ['logo', '请上传机构logo'],
  ['region', '请选择地址', ({ region }) => !region.names.length],
  ['address', '请填写详细地址'],
  ['idFront', '请上传身份证正面照片'],
  ['idBack', '请上传身份证反面照片'],
  ['licence', '请上传营业执照'],
]

export function applicationOf(contact: Contact, { nature, name, logo, region, address, idFront, idBack, licence }: Papers): SettleInApplication {
  const [company_province = '', company_city = '', company_area = ''] = region.codes
  return {
    settle_name: contact.settle_name,
    settle_mobile: contact.settle_mobile,
    company_nature: nature.id,
    company_name: name,
    company_logo: logo[0] ?? '',
    company_province,
    company_city,
    company_area,
    company_address: address,
    company_idcard: [idFront[0] ?? '', idBack[0] ?? ''],
    company_license: licence[0] ?? '',
  }
}

export const steps = [{ name: '填写联系人' }, { name: '上传资质' }, { name: '提交成功' }]
