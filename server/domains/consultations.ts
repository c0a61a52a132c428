import { get, post } from '../frame/endpoints'
import type { Params } from '../frame/params'
import { ok, refuse } from '../frame/reply'
import { accountFor, isMobile } from '../records/accounts'
import { provinces } from '../records/areas'
import { treatmentCategories } from '../records/categories'
import { useCode } from '../records/sms-codes'
import { perWorld } from '../world'

/** What somebody sent to have their face assessed. */
interface Consultation {
  user_id: number
  /** Of the SMS code. */
  verify_key: string
  projects: string[]
  city_id: number
  images: string[]
}

export const consultations = perWorld((): Consultation[] => [])

/** The form has room for three, and a way to all others. */
const projects = [
  { name: '皮肤美容', icon: 'icon/drop.png' },
  { name: '眼部整形', icon: 'icon/lash.png' },
  { name: '面部轮廓', icon: 'icon/contour.png' },
]

function faultIn(params: Params<'project' | 'images' | 'mobile'>): string | undefined {
  const chosen = params.texts('project')
  if (!chosen.length || chosen.length > 3) return '请选择1至3个咨询项目'
  if (!provinces.some(({ child }) => child?.some(({ code }) => code === params.number('city_id')))) return '请选择居住城市'
  if (!isMobile(params.text('mobile'))) return '手机号格式有误'
  const images = params.texts('images').length
  return images && images <= 6 ? undefined : '请上传1至6张咨询部位图片'
}

/** These endpoints refuse with a list of words. */
const refuseAll = (...words: string[]) => refuse('', { message: words })

export const consultationEndpoints = [
  get('/appoint_face/project', () => ok(projects)),
  get('/appoint_face/category_list', () => ok(treatmentCategories.map(({ id, name }) => ({ id, name })))),
  get('/china_area/all_city_list', () => ok(provinces)),

  /** Open to guests: the number that the code proves becomes an account if it is none yet. */
  post('/appoint_face/appoint', ({ world, params }) => {
    const fault = faultIn(params)
    if (fault) return refuseAll(fault)
    const request = {
      verify_key: params.text('verify_key'),
      projects: params.texts('project'),
      city_id: params.number('city_id'),
      images: params.texts('images'),
    }
    const proof = useCode(world, 'visit', { key: request.verify_key }, params.text('verify_code'))
    if ('refused' in proof) return refuseAll(proof.refused)
    if (proof.mobile !== params.text('mobile')) return refuseAll('手机号已更改，请重新获取验证码')
    consultations(world).push({ ...request, user_id: accountFor(world, proof.mobile).id })
    return ok(null, { message: '提交成功' })
  }),
]
