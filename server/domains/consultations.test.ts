/*
 * Takes a guest through one request on a test server: two faulty sends, a good one, and another
 * with the code already used. The order matters, since all of them share one SMS code.
 */
import { expect, it } from 'vitest'
import { accountOfMobile } from '../records/accounts'
import { testServer } from '../testing'
import { consultations } from './consultations'

it('takes a guest’s request for the number that the code proves', async () => {
  const app = testServer()
  const mobile = '13900000007'
  const { cache_key } = await app.post('/v1/verify-code/sms', { phone: mobile, scene: 'appoint_face' })
  const verify_code = app.smsCode()
  const request = { project: ['光子嫩肤'], province_id: 350000, city_id: 350200, mobile, verify_key: cache_key, verify_code, images: ['upload/1.jpg'] }
  const send = (change = {}) => app.post('/appoint_face/appoint', { ...request, ...change })

  expect(await send({ images: [] })).toMatchObject({ code: 1, message: ['请上传1至6张咨询部位图片'] })
  // A wrong code does not use up the right one, which still works below.
  expect(await send({ verify_code: '00000' })).toMatchObject({ code: 1, message: ['验证码不正确'] })
  // Neither refusal has made an account for the number.
  expect(accountOfMobile(app.world, mobile)).toBeUndefined()
  expect((await send()).code).toBe(0)
  expect(await send({ project: ['水光注射'] })).toMatchObject({ code: 1, message: ['验证码已失效，请重新获取'] })
  // Only the good send is stored, under the account it created.
  expect(consultations(app.world)).toMatchObject([{ user_id: accountOfMobile(app.world, mobile)?.id, projects: ['光子嫩肤'] }])
})
