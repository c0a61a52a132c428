import { computed, ref, watch } from 'vue'
import { getVerifyCode, newRegister } from '@/api/login'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { answerOf, wordsOf } from '@/shared/changes/answer'
import { hasAccount } from '@/shared/login/has-account'
import { isMobile } from '@/shared/login/phone-number'
import { useTypedNumber } from '@/shared/login/typed-number'
import { useCodeChange } from '@/shared/sms/use-code-change'
import { useCodeCountdown } from '@/shared/sms/use-code-countdown'
import { readDeviceFields, reportDevice } from '../sign-in/device-fields'
import { useCaptcha } from './use-captcha'

/** The number buys a picture, the picture an SMS code, and the code with a password the account. */
export function useRegistration(done: () => Promise<void>) {
  const mobile = useTypedNumber()
  const verify_code = ref('')
  const password = ref('')
  /** The agreement is accepted. */
  const isShow = useKept('agreed', false)
  const serverInfo = readDeviceFields()
  const captcha = useCaptcha(mobile)
  const sms = useCodeCountdown(mobile)

  watch(
    mobile,
    (typed) => {
      if (typed.length !== 11) return
      if (isMobile(typed)) return void captcha.fetchCaptcha()
      msg('请输入正确的手机号')
      captcha.imgCodeShow.value = false
    },
    { immediate: true },
  )

  // One picture buys one SMS: for the next one a new picture stands ready
  watch(sms.changeCode, (mayAskAgain) => {
    if (mayAskAgain && sms.sentTo.value === mobile.value) void captcha.fetchCaptcha()
  })

  const btnSubmit = computed(() => !mobile.value || !verify_code.value || !password.value || !sms.sentTo.value)

  async function getCode() {
    if (!captcha.captcha_code.value) return
    // The SMS goes to the number that the picture was drawn for, whatever is typed now
    if (captcha.captchaMobile.value !== mobile.value) return msg('请输入正确的手机号')
    await sms.ask(sendCode)
  }

  async function sendCode(): Promise<boolean> {
    const answer = await answerOf(getVerifyCode({ verify_code: captcha.captcha_code.value, cache_key: captcha.captcha_key.value }))
    if (!answer) return false
    if (answer.code === 0) {
      sms.cache_key.value = answer.cache_key
      msg(answer.message || '短信验证码发送成功，请注意查收', 2000)
      return true
    }
    void captcha.fetchCaptcha()
    msg(answer.data?.validate || (answer.message === '验证码不正确' ? '图形验证码不正确' : wordsOf(answer)), 2000)
    return false
  }

  /** The keyboard's key sends while the button is grey, too. */
  function fault(): string {
    if (!mobile.value) return '请输入您的手机号码'
    if (!sms.sentTo.value) return '请先获取验证码'
    if (!verify_code.value) return '请输入验证码'
    if (password.value.length < 6) return '请输入6-25位字符密码'
    if (!isShow.value) return '请勾选用户协议'
    if (sms.sentTo.value !== mobile.value) return '手机号已更改，请重新获取验证码'
    return ''
  }

  const { run: send } = useCodeChange(sms, {
    mask: '',
    isDone: () => hasAccount(mobile.value),
    send() {
      const fields = { cache_key: sms.cache_key.value, verify_code: verify_code.value, password: password.value, password_confirmation: password.value }
      return newRegister({ ...fields, source: 'app', ...serverInfo })
    },
    async done() {
      msg('注册成功！')
      void reportDevice()
      await done()
    },
    failed: ({ reply, words }) => msg(reply?.data?.validate || words, 2000),
  })

  async function register() {
    const wrong = fault()
    if (wrong) msg(wrong)
    else await send()
  }

  return { mobile, verify_code, password, isShow, captcha, sms, btnSubmit, getCode, register }
}
