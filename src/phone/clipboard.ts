export type CopyText = (text: string) => Promise<void>

const browserCopy: CopyText = async (text) => {
  // Absent on pages that did not come over a safe connection, such as a phone's view of a computer in the same Wi-Fi
  if (navigator.clipboard) return navigator.clipboard.writeText(text)
  const field = document.createElement('textarea')
  field.value = text
  field.style.cssText = 'position:fixed;opacity:0'
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw new Error('复制失败')
}

/** Rejects when the phone refuses. */
export const copyText: CopyText = (text) => (window.LumiveyShell?.copyText ?? browserCopy)(text)
