import { reactive, ref, toRef } from 'vue'
import { appointFace, appointfaceAppoint, getVerifyCode } from '@/api/free-face'
import { msg, withLoading } from '@/runtime/feedback'
import { answerOf } from '@/shared/changes/answer'
import { useFaults } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { useCodeCountdown } from '@/shared/sms/use-code-countdown'
import { oneAtATime } from '@/shared/changes/use-once'
import { useRecord } from '@/shared/loading/use-record'

/** What people fill in to have their face assessed. Nobody has to log in for it. */
export function useConsultation() {
  /** Those that have a tile. */
  const projects = useRecord(() => appointFace())
  const draft = reactive({
    /** Names of the projects, also of those without a tile. */
    selectList: [] as string[],
    district: '',
    /** Codes of the province and the city. */
    districtValue: [] as string[],
    mobile: '',
    code: '',
    images: [] as string[],
    agreed: false,
  })
  const { faults, isSound } = useFaults(draft, [
    ['selectList', '请选择咨询项目'],
    ['districtValue', '请选择居住城市'],
    ['mobile', '请输入手机号码'],
    ['code', '请输入验证码'],
    ['images', '请上传咨询部位图片'],
    ['agreed', '请同意用户协议', ({ agreed }) => !agreed],
  ])

  const sms = useCodeCountdown(toRef(draft, 'mobile'), { pause: 0 })
  let verify_key = ''
  const sendCode = () =>
    sms.ask(async (phone) => {
      const answer = await answerOf(getVerifyCode({ phone }))
      if (!answer) return false
      if (answer.code === 0) verify_key = answer.cache_key
      msg(answer.code === 0 ? '验证码已发送，请注意查收' : answer.message, 2000)
      return answer.code === 0
    })

  const isUploading = ref(false)
  /** Unknown until something was sent. */
  const submitFlag = ref<boolean>()
  useLeaveQuestion(() => submitFlag.value === undefined && draft.images.length > 0)
  const submit = oneAtATime(async () => {
    if (!isSound()) return
    if (isUploading.value) return msg('图片还没有上传完成')
    const { selectList: project, districtValue, mobile, code: verify_code, images } = draft
    const [province_id, city_id] = districtValue
    const answer = await withLoading(() => answerOf(appointfaceAppoint({ project, province_id, city_id, mobile, verify_code, verify_key, images })), '正在提交')
    // The code may be used up
    if (!answer) sms.endWait()
    if (answer?.status_code === 0) submitFlag.value = true
    else msg([answer?.message].flat()[0], 2000)
  })

  return { projects, draft, faults, sms, sendCode, isUploading, submit, submitFlag }
}
