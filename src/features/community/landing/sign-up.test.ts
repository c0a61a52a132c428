import { expect, it } from 'vitest'
import { firstFault } from '@/shared/forms/use-faults'
import { answersOf, newDraft, rulesOf, type SignUpDraft } from './sign-up'

const questions = [
  { title: '想改善哪里', form_type: { name: '单选' }, item: ['肤色', '毛孔'] },
  { title: '做过什么', form_type: { name: '复选' }, item: ['光子', '水光', '都没有'] },
]
const filled: SignUpDraft = { ...newDraft(questions), question1: [2, 0], name: '小满', phone: '13800138001' }

it.each([
  [{ question1: [] }, '请选择做过什么'],
  [{ name: ' ' }, '请输入姓名'],
  [{ phone: '16600138001' }, '请输入正确的手机号码'],
  [{ phone: '1380013800' }, '请输入正确的手机号码'],
  [{}, undefined],
])('with %o asks for %s', (change, words) => expect(firstFault<SignUpDraft>({ ...filled, ...change }, rulesOf(questions))?.[1]).toBe(words))

it('sends the first option of an untouched question, and several in their own order', () => {
  expect(answersOf(questions, filled)).toEqual([
    { title: '单选', value: '肤色' },
    { title: '复选', value: ['光子', '都没有'] },
  ])
})
