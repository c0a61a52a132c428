import { ref, type Ref } from 'vue'
import { getImageCode } from '@/api/login'
import { confirm, msg } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { answerOf, wordsOf } from '@/shared/changes/answer'
import { loginPage } from '@/shared/login/login-pages'

const registered = '电话 已经存在。'

/** The picture that a person has to read before an SMS is sent. */
export function useCaptcha(mobile: Readonly<Ref<string>>) {
  const captchaImg = ref('')
  const captcha_code = ref('')
  const captcha_key = ref('')
  const imgCodeShow = ref(false)
  /** The number that the shown picture is good for. */
  const captchaMobile = ref('')

  async function fetchCaptcha() {
    const phone = mobile.value
    const answer = await answerOf(getImageCode({ phone }))
    // Meanwhile another number may have been typed, with a picture of its own
    if (phone !== mobile.value) return
    captcha_code.value = ''
    captchaImg.value = ''
    // Without an answer the row shows as well: there the person can ask again
    imgCodeShow.value = !answer || answer.code === 0
    if (!answer) return
    if (answer.code === 0) {
      captchaImg.value = answer.captcha_image_content
      captcha_key.value = answer.captcha_key
      captchaMobile.value = phone
    } else if (answer.data?.validate === registered) {
      void offerLogin()
    } else {
      msg(answer.data?.validate || wordsOf(answer), 2000)
    }
  }

  return { captchaImg, captcha_code, captcha_key, imgCodeShow, captchaMobile, fetchCaptcha }
}

async function offerLogin() {
  if (await confirm({ text: '您的手机号已注册，请直接登录', confirmText: '去登录' })) push(loginPage)
}
