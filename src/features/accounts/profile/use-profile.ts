import { reactive, ref, watch } from 'vue'
import { setUserInfo } from '@/api/user-centre'
import { msg, withLoading } from '@/runtime/feedback'
import { answerOf } from '@/shared/answer'
import { useClosingForm } from '@/shared/forms/use-closing-form'
import { loadUser } from '@/shared/login/session-user'
import type { ChosenRegion } from '@/shared/pickers/RegionPicker.vue'
import { PictureRefused, upload } from '@/shared/upload'
import { useSession } from '@/store/session'
import { hasChanged, userDataOf } from './profile'

/** The profile as it was when the page opened, and the changes that wait for "保存". */
export function useProfile() {
  const session = useSession()
  let user = session.userInfo
  const userData = reactive(userDataOf(user))
  const region = ref(user.info?.city_name ?? '')

  // Who logs in again after a lost session keeps the changes; somebody else must not get them
  watch(
    () => session.userInfo,
    (info) => {
      if (!info.id || info.id === user.id) return
      user = info
      Object.assign(userData, userDataOf(info))
      region.value = info.info?.city_name ?? ''
    },
  )

  async function setAvatar(file: Blob) {
    try {
      userData.avatar = await withLoading(() => upload(file), '上传中')
    } catch (reason) {
      msg(reason instanceof PictureRefused ? reason.message : '上传失败，请重试')
    }
  }

  function setRegion({ names, codes }: ChosenRegion) {
    region.value = names.at(-1) ?? ''
    userData.province_id = codes[0] ?? ''
    userData.city_id = codes[1] ?? ''
  }

  const hasChanges = () => hasChanged(user, userData)

  async function send() {
    if (!userData.name) return msg('昵称不能为空')
    if (!hasChanges()) return msg('您还未做任何修改')
    const answer = await withLoading(() => answerOf(setUserInfo({ ...userData })), '保存中')
    if (answer?.status_code !== 0) return msg(answer?.message)
    msg('保存成功')
    return () => (answer.data ? session.setUserinfo(answer.data) : loadUser())
  }

  return { userData, region, setAvatar, setRegion, ...useClosingForm(send, hasChanges) }
}
