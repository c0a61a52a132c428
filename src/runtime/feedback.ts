import { shallowReactive, shallowRef } from 'vue'

// Toasts

export interface Toast {
  title: string
  icon: 'none' | 'success'
  /** Touches on the page are held off while it shows. */
  mask: boolean
}
export const toast = shallowRef<Toast>()
let toastTimer: ReturnType<typeof setTimeout> | undefined

/** Shows a short text. Nothing to say, nothing shown. */
export function msg(title: unknown, duration = 1500, mask = false, icon: Toast['icon'] = 'none') {
  if (!title) return
  clearTimeout(toastTimer)
  toast.value = { title: String(title), icon, mask }
  toastTimer = setTimeout(() => (toast.value = undefined), duration)
}

/** Nothing may lie on what it speaks about. */
export function dropToast() {
  clearTimeout(toastTimer)
  toast.value = undefined
}

// Waiting

export interface Loading {
  title: string
  mask: boolean
}
export const loading = shallowRef<Loading>()
let loadingTimer: ReturnType<typeof setTimeout> | undefined

/** Ends by itself after `limit`, so that a forgotten or lost end never locks the app. */
export function showLoading({ title = '加载中', mask = true, limit = 15_000 }: Partial<Loading> & { limit?: number } = {}) {
  clearTimeout(loadingTimer)
  loading.value = { title, mask }
  loadingTimer = setTimeout(hideLoading, limit)
}

export function hideLoading() {
  clearTimeout(loadingTimer)
  loading.value = undefined
}

/** Shows the masked indicator while the work goes on, however it ends. */
export async function withLoading<Result>(work: () => Promise<Result>, title?: string): Promise<Result> {
  showLoading({ title, limit: 70_000 })
  const mine = loading.value
  try {
    return await work()
  } finally {
    if (loading.value === mine) hideLoading()
  }
}

// Questions. They stand in a row: each is asked when the one before it was answered.

export interface Dialog {
  kind: 'dialog'
  title: string
  text: string
  confirmText: string
  /** Empty: there is nothing to choose, the text is only to be read. */
  cancelText: string
  /** Address of a picture above the text; empty for none. */
  picture: string
  /** Who taps without reading shall not confirm: the other button is the strong one. */
  isRisky: boolean
  isOver: () => boolean
  answer: (yes: boolean) => void
}

export interface ActionSheet {
  kind: 'sheet'
  choices: string[]
  /** Takes the position of the choice, or -1 when there was none. */
  answer: (index: number) => void
}

export const questions = shallowReactive<(Dialog | ActionSheet)[]>([])

export interface DialogTexts {
  title?: string
  text?: string
  confirmText?: string
  cancelText?: string
  picture?: string
  isRisky?: boolean
  /** From then on nobody is asked any more, which counts as a no: for what makes sense on one page only. */
  isOver?: () => boolean
}

export const confirm = ({
  title = '',
  text = '',
  confirmText = '确定',
  cancelText = '取消',
  picture = '',
  isRisky = false,
  isOver = () => false,
}: DialogTexts): Promise<boolean> =>
  new Promise((answer) => questions.push({ kind: 'dialog', title, text, confirmText, cancelText, picture, isRisky, isOver, answer }))

export const alert = async ({ title = '', text = '', button = '确定' }: { title?: string; text?: string; button?: string }): Promise<void> => {
  await confirm({ title, text, confirmText: button, cancelText: '' })
}

/** Gives the position of the choice, or -1 when it was cancelled. */
export const actionSheet = (choices: string[]): Promise<number> => new Promise((answer) => questions.push({ kind: 'sheet', choices, answer }))
