export const sexes = [
  { value: 1, name: '男' },
  { value: 2, name: '女' },
]
