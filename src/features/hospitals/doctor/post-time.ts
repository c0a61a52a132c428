/** "Thu Mar 05 09:07:03 +0800 2020" reads "2020-3-5 9:7:3", in the phone's own time. */
export function postTime(text: string): string {
  // Not every browser reads a date whose year stands last
  const date = new Date(text.replace(/^\w+ (\w+ \d+) ([\d:]+) ([+-]\d{4}) (\d+)$/, '$1 $4 $2 GMT$3'))
  if (Number.isNaN(date.getTime())) return text
  return `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()} ${date.getHours()}:${date.getMinutes()}:${date.getSeconds()}`
}
