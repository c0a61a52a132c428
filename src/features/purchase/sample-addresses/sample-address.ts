import type { Rule } from '@/shared/forms/use-faults'

/** An address of the two pages that only show how addresses could be kept: nothing of them is stored. */
export interface SampleAddress {
  name: string
  mobile: string
  /** The place that was chosen on the map. */
  addressName: string
  address: string
  /** Building and door. */
  area: string
  default: boolean
}

export const noPlace = '在地图选择'
export const emptyAddress = (): SampleAddress => ({ name: '', mobile: '', addressName: noPlace, address: '', area: '', default: false })

/** These pages know fewer numbers than the rest of the app. */
const isMobile = (mobile: string) => /^1[34578]\d{9}$/.test(mobile)

export const rules: readonly Rule<SampleAddress>[] = [
  ['name', '请填写收货人姓名'],
  ['mobile', '请输入正确的手机号码', ({ mobile }) => !isMobile(mobile)],
  ['address', '请在地图选择所在位置'],
  ['area', '请填写门牌号信息'],
]
