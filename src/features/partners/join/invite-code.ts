/** What is wrong with a code, as far as the phone can tell. */
export function codeFault(code: string): string | undefined {
  if (!code) return '请输入邀请码'
  return /^[\u4e00-\u9fa5]+$/.test(code) ? '邀请码无效' : undefined
}
