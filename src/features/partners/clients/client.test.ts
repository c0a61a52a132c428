/*
 * Checks how a stored client becomes a draft and goes back as fields to send, which message the
 * rules give first, and when a follow-up record counts as written. The stored client's source is
 * on no list, so its way through `channel` is tried in both directions.
 */
import { expect, it } from 'vitest'
import { firstFault } from '@/shared/forms/use-faults'
import { clientFields, clientRules, draftOf, newClient } from './client'
import { isWritten, storedBreaks, template, typedBreaks } from './follow-record'

const stored = { id: 1, name: '罗汀', sex: 0, telphone: '13800138081', wx_num: 'luo', source_method: '电梯广告' }

it('opens a stored client with what the form can show, and sends the same again', () => {
  const draft = draftOf(stored)
  expect(draft).toMatchObject({ sex: 2, source_method: '其他', channel: '电梯广告' })
  expect(clientFields(draft)).toMatchObject({ source_method: '电梯广告', mobile: '' })
  expect(draftOf({ ...stored, source_method: '美团' })).toMatchObject({ source_method: '美团', channel: '' })
  expect(draftOf({ ...stored, source_method: '其他' })).toMatchObject({ source_method: '其他', channel: '其他' })
})

it('sends a region only whole, and leaves out what nobody filled in', () => {
  const fields = clientFields(draftOf(stored))
  // `channel` and `city_name` are never sent under their own names; the others are missing because
  // they are empty here.
  for (const name of ['province_id', 'city_id', 'age', 'income_level', 'intend', 'channel', 'city_name']) expect(fields).not.toHaveProperty(name)
  expect(clientFields({ ...draftOf(stored), province_id: 350000, city_id: 350200 })).toMatchObject({ province_id: 350000, city_id: 350200 })
})

// Each row gets further down the rules than the one before, so the expected words also fix their
// order.
it.each([
  [{}, '请输入客户的姓名'],
  [{ name: '罗汀', telphone: '1380013808' }, '手机号1格式有误'],
  [{ name: '罗汀', telphone: '13800138081', mobile: '123' }, '手机号2格式有误'],
  [{ name: '罗汀', telphone: '13800138081', wx_num: 'luo', source_method: '其他' }, '请输入来源渠道名称'],
  [{ name: '罗汀', telphone: '13800138081', wx_num: 'luo', source_method: '微信' }, undefined],
])('tells what is wrong with %o', (typed, words) => {
  expect(firstFault({ ...newClient(), ...typed }, clientRules)?.[1]).toBe(words)
})

it('knows the untouched template, whatever its line breaks are', () => {
  // The round trip through the server's line breaks has to give back exactly the template, because
  // `isWritten` compares whole texts.
  expect(isWritten(typedBreaks(storedBreaks(template)))).toBe(false)
  expect(isWritten(template.replace('：', '：光子'))).toBe(true)
})
