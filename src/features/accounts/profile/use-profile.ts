import { setUserInfo } from '@/api/user-centre'
import { msg, withLoading } from '@/runtime/feedback'
import { useChange } from '@/shared/changes/use-change'
import { useClosingForm } from '@/shared/forms/use-closing-form'
import { loadUser } from '@/shared/login/session-user'
import type { ChosenRegion } from '@/shared/pickers/RegionPicker.vue'
import { PictureRefused, upload } from '@/shared/pictures/upload'
import { useDraft } from '@/shared/forms/use-draft'
import { useSession } from '@/store/session'
import { changesOf, userDataOf } from './profile'

/** The profile as it was when the page opened, and the changes that wait for "保存". */
export function useProfile() {
  const session = useSession()
  const user = session.userInfo
  const draft = useDraft(() => ({ former: userDataOf(user), userData: userDataOf(user), region: user.info?.city_name ?? '' }))

  async function setAvatar(file: Blob) {
    try {
      draft.userData.avatar = await withLoading(() => upload(file), '上传中')
    } catch (reason) {
      msg(reason instanceof PictureRefused ? reason.message : '上传失败，请重试')
    }
  }

  function setRegion({ names, codes }: ChosenRegion) {
    draft.region = names.at(-1) ?? ''
    Object.assign(draft.userData, { province_id: codes[0] ?? '', city_id: codes[1] ?? '' })
  }

  const changes = () => changesOf(draft.former, draft.userData)
  const hasChanges = () => Object.keys(changes()).length > 0

  const { run: change } = useChange({
    rule: 'overwrites',
    mask: '保存中',
    send: () => setUserInfo({ ...userDataOf(session.userInfo), ...changes() }),
    done: () => msg('保存成功'),
  })

  async function send() {
    if (!draft.userData.name) return msg('昵称不能为空')
    if (!hasChanges()) return msg('您还未做任何修改')
    const outcome = await change()
    const saved = outcome?.reply?.data
    if (outcome?.done) return () => (saved ? session.setUserinfo(saved) : loadUser())
  }

  return { draft, setAvatar, setRegion, ...useClosingForm(send, hasChanges) }
}
