/*
 * Sends SMS codes, each for one purpose: `register`, `login`, `visit` or `confirm`. A registration
 * first needs a picture captcha, and solving it is what sends the code. The first three hand back
 * a key that goes with the code later, while `confirm` codes are looked up by the phone number.
 */
import { atRoot, post } from '../../frame/endpoints'
import { invalid, ok, refuse } from '../../frame/reply'
import { accountOfMobile, isMobile } from '../../records/accounts'
import { sendCode } from '../../records/sms-codes'
import { drawCaptcha, readCaptcha } from './captcha'

const sent = '验证码已发送，请注意查收'

export const codeSenders = [
  post('/v1/verify-code/captcha/for-register', ({ world, params }) => {
    const mobile = params.text('phone')
    if (!isMobile(mobile)) return invalid('电话 格式不正确。')
    if (accountOfMobile(world, mobile)) return invalid('电话 已经存在。')
    const { key, picture } = drawCaptcha(world, mobile)
    return ok(null, { captcha_key: key, captcha_image_content: picture })
  }),

  post('/v1/verify-code/verify', ({ world, params }) => {
    const mobile = readCaptcha(world, params.text('cache_key'), params.text('verify_code'))
    // The number comes from the remembered captcha and not from this request, so a solved picture
    // can't be used for another phone.
    if (!mobile) return refuse('验证码不正确')
    const code = sendCode(world, 'register', mobile)
    return 'refused' in code ? invalid(code.refused) : ok(null, { cache_key: code.key, message: sent })
  }),

  /** For a login. Somebody who is signed in books a visit instead, or, like a guest who says so, a consultation: the number needs no account there. */
  post('/v1/verify-code/sms', ({ world, params, userId }) => {
    const mobile = params.text('phone')
    if (!isMobile(mobile)) return invalid(mobile ? '电话 格式不正确。' : '电话 不能为空。')
    const purpose = userId || params.text('scene') === 'appoint_face' ? 'visit' : 'login'
    // Turned away before anything is sent. The 204 tells the app to offer the registration.
    if (purpose === 'login' && !accountOfMobile(world, mobile)) return refuse('手机号尚未注册，请先注册', { data: { code: 204 } })
    const code = sendCode(world, purpose, mobile)
    return 'refused' in code ? invalid(code.refused) : ok(null, { cache_key: code.key, message: sent })
  }),

  atRoot(
    post('/laravel-sms/verify-code', ({ world, params }) => {
      // This answer is a plain object with `success`, without the usual reply around it.
      const code = sendCode(world, 'confirm', params.text('mobile'))
      return 'refused' in code ? { success: false, message: code.refused } : { success: true, message: sent }
    }),
  ),
]
