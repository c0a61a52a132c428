import { expect, it } from 'vitest'
import { firstFault } from '@/shared/forms/use-faults'
import { applicationOf, contactRules, newPapers, papersRules } from './application'

const contact = { settle_name: '周青', settle_mobile: '13900000001' }

it.each([
  [{}, undefined],
  [{ settle_name: '', settle_mobile: '' }, '请输入姓名'],
  [{ settle_name: ' ' }, '请输入姓名'],
  [{ settle_mobile: '' }, '手机号不能为空'],
  [{ settle_mobile: '12900000001' }, '手机号格式有误'],
])('a contact with %o: %s', (change, fault) => expect(firstFault({ ...contact, ...change }, contactRules)?.[1]).toBe(fault))

const papers = {
  nature: { id: 1, name: '民营医院' },
  name: '厦门新叶医疗美容诊所',
  logo: ['logo.png'],
  region: { names: ['福建省', '厦门市', '思明区'], codes: ['350000', '350200', '350203'] },
  address: '莲坂广场',
  idFront: ['front.png'],
  idBack: ['back.png'],
  licence: ['licence.png'],
}

it('asks for whatever is missing in the order of the form, one thing at a time', () => {
  const draft = newPapers()
  const asked = []
  for (let fault = firstFault(draft, papersRules); fault; fault = firstFault(draft, papersRules)) {
    asked.push(fault[1])
    Object.assign(draft, { [fault[0]]: papers[fault[0]] })
  }
  expect(asked).toEqual([
    '请选择性质',
    '请先写机构名称',
    '请上传机构logo',
    '请选择地址',
    '请填写详细地址',
    '请上传身份证正面照片',
    '请上传身份证反面照片',
    '请上传营业执照',
  ])
})

it('sends each picture under its own name', () => {
  expect(applicationOf(contact, papers)).toMatchObject({
    ...contact,
    company_nature: 1,
    company_logo: 'logo.png',
    company_area: '350203',
    company_idcard: ['front.png', 'back.png'],
    company_license: 'licence.png',
  })
})
