import { choose } from './simulated/sheet'

export type OpenAppSettings = () => Promise<void>

const browserSettings: OpenAppSettings = async () => {
  await choose({
    title: '系统设置',
    text: '手机上会打开本应用的权限设置。\n在浏览器里，请在地址栏的网站设置中允许定位。',
    buttons: [{ value: 'done', text: '知道了' }],
  })
}

/** Opens the phone's settings at this app, where a refused permission can be given. */
export const openAppSettings: OpenAppSettings = () => (window.LumiveyShell?.openAppSettings ?? browserSettings)()
