import { setUserInfo } from '@/api/user-centre'
import { msg, withLoading } from '@/runtime/feedback'
import { inTime } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { useClosingForm } from '@/shared/forms/use-closing-form'
import { fetchUser, loadUser, renewUser } from '@/shared/login/session-user'
import type { ChosenRegion } from '@/shared/pickers/RegionPicker.vue'
import { pictureAddress } from '@/shared/pictures/picture'
import { PictureRefused, upload } from '@/shared/pictures/upload'
import { changesIn, isChanged, useDraft } from '@/shared/forms/use-draft'
import { useSession } from '@/store/session'
import { userDataOf } from './profile'

/** The profile as the server has it, with the changes that wait for "保存". */
export function useProfile() {
  const session = useSession()
  const draft = useDraft(
    () => ({ ...userDataOf(session.userInfo), region: session.userInfo.info?.city_name ?? '' }),
    [],
    [['province_id', 'city_id', 'region']],
  )
  void renewUser()

  async function setAvatar(file: Blob) {
    try {
      draft.avatar = await withLoading(() => upload(file), '上传中')
    } catch (reason) {
      msg(reason instanceof PictureRefused ? reason.message : '上传失败，请重试')
    }
  }

  function setRegion({ names, codes }: ChosenRegion) {
    Object.assign(draft, { region: names.at(-1) ?? '', province_id: codes[0] ?? '', city_id: codes[1] ?? '' })
  }

  const { run: change } = useChange({
    rule: 'overwrites',
    mask: '保存中',
    async send() {
      // Another phone may have saved other fields since this form was opened
      await inTime(fetchUser())
      const { region, ...changes } = changesIn(draft)
      return setUserInfo({ ...userDataOf(session.userInfo), ...changes })
    },
    done: () => msg('保存成功'),
  })

  async function send() {
    if (!draft.name) return msg('昵称不能为空')
    if (!isChanged(draft)) return msg('您还未做任何修改')
    const outcome = await change()
    const saved = outcome?.reply?.data
    if (outcome?.done) return () => (saved ? session.setUserinfo(saved) : loadUser())
  }

  const save = useClosingForm(send, () => isChanged(draft), { picture: pictureAddress('static/icon/edit_p.png'), text: '本次修改还未保存，确定要退出吗?' })
  return { draft, setAvatar, setRegion, save }
}
