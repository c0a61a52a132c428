import type { Id } from './types/common'

/** A value from outside stays one part of the path: it can neither add parts nor climb out of its own. */
function part(value: Id): string {
  const text = String(value)
  // Encoded dots still count as "here" and "one up", so they are encoded twice: the server then finds no such record.
  return encodeURIComponent(/^\.{1,2}$/.test(text) ? text.replaceAll('.', '%2E') : text)
}

/** Writes values into an endpoint's path: path`/diary/info/${id}`. */
export const path = (texts: TemplateStringsArray, ...values: Id[]) => String.raw({ raw: texts }, ...values.map(part))
