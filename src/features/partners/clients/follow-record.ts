export const followMethods = ['微信', '电话', '面谈', '其他'].map((name) => ({ value: name, name }))

/** A text field breaks lines by one character, the server keeps two. */
export const typedBreaks = (text: string) => text.replace(/\r\n/g, '\n')
export const storedBreaks = (text: string) => typedBreaks(text).replaceAll('\n', '\r\n')

/** Every record begins with these headings; as long as nothing stands behind them, nothing was written. */
export const template = ['意向项目', '问诊情况', '方案介绍', '专家推荐', '项目报价', '关注点', '其他情况', '潜在项目']
  .map((heading, index) => `${index + 1}.${heading}：`)
  .join('\n')

export const isWritten = (text: string) => text !== '' && text !== template
