/** The payment password that was typed first, until it has been typed again: in memory alone, and for one use. */
let result = ''

export const keepFirstEntry = (digits: string) => {
  result = digits
}
export const firstEntry = () => result
export const forgetFirstEntry = () => {
  result = ''
}
