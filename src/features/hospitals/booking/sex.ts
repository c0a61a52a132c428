/** As the server numbers it everywhere. */
export const sexCode = { none: 0, male: 1, female: 2 }

export const sexChoices = [
  { value: sexCode.female, name: '女' },
  { value: sexCode.male, name: '男' },
]

export const sexName = (code?: number) => (code ? (code === sexCode.male ? '男' : '女') : '')
