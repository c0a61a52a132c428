import { ref, toRef } from 'vue'
import { appointFace, appointfaceAppoint, getVerifyCode } from '@/api/free-face'
import type { Sends } from '@/api/contract'
import { msg } from '@/runtime/feedback'
import { answerOf, inFirstWords, wordsOf } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { useFaults } from '@/shared/forms/use-faults'
import { useDraft } from '@/shared/forms/use-draft'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { notStored } from '@/shared/pictures/on-their-way'
import { useCodeCountdown } from '@/shared/sms/use-code-countdown'
import { useRecord } from '@/shared/loading/use-record'

/** What people fill in to have their face assessed. Nobody has to log in for it. */
export function useConsultation() {
  /** Those that have a tile. */
  const projects = useRecord(() => appointFace(), { once: true })
  const draft = useDraft(
    () => ({
      /** Names of the projects, also of those without a tile. */
      selectList: [] as string[],
      district: '',
      /** Codes of the province and the city. */
      districtValue: [] as string[],
      mobile: '',
      code: '',
      images: [] as string[],
      agreed: false,
    }),
    ['code'],
  )
  const { faults, isSound } = useFaults(draft, [
    ['selectList', '请选择咨询项目'],
    ['districtValue', '请选择居住城市'],
    ['mobile', '请输入手机号码'],
    ['code', '请输入验证码'],
    ['images', '请上传咨询部位图片'],
    ['agreed', '请同意用户协议', ({ agreed }) => !agreed],
  ])

  const sms = useCodeCountdown(toRef(draft, 'mobile'), { pause: 0 })
  const sendCode = () =>
    sms.ask(async (phone) => {
      const answer = await answerOf(getVerifyCode({ phone }))
      if (!answer) return false
      if (answer.code === 0) sms.cache_key.value = answer.cache_key
      msg(answer.code === 0 ? '验证码已发送，请注意查收' : wordsOf(answer), 2000)
      return answer.code === 0
    })

  const isUploading = ref(false)
  /** Unknown until something was sent. */
  const submitFlag = ref<boolean>()
  useLeaveQuestion(() => submitFlag.value === undefined && draft.images.length > 0)
  const { run: send } = useChange({
    rule: 'files',
    // With the next code it is still the same request
    about: ({ project, mobile }: Sends<'POST /appoint_face/appoint'>) => ['face', project, mobile],
    mask: '正在提交',
    send: async (request: Sends<'POST /appoint_face/appoint'>) => inFirstWords(await appointfaceAppoint(request)),
    done: () => void (submitFlag.value = true),
    failed({ reply, words }) {
      // The code may be used up
      if (!reply) sms.endWait()
      msg(words, 2000)
    },
  })
  function submit() {
    if (!isSound()) return
    if (isUploading.value) return msg(notStored)
    const { selectList: project, districtValue, mobile, code: verify_code, images } = draft
    const [province_id = '', city_id = ''] = districtValue
    void send({ project, province_id, city_id, mobile, verify_code, verify_key: sms.cache_key.value, images })
  }

  return { projects, draft, faults, sms, sendCode, isUploading, submit, submitFlag }
}
