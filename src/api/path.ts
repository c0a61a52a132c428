import type { Id } from './types/common'

/** A value from outside stays one part of the path: it can neither add parts nor climb out of its own. */
function part(value: Id): string {
  const text = String(value)
  // Encoded dots still count as "here" and "one up", so they are encoded twice: the server then finds no such record.
  return encodeURIComponent(/^\.{1,2}$/.test(text) ? text.replaceAll('.', '%2E') : text)
}

/** Writes values into an endpoint's path, in their order: path('/diary/info/:id', id). It still counts as the path that the contract knows. */
export function path<Pattern extends string>(pattern: Pattern, ...values: Id[]): Pattern
export function path(pattern: string, ...values: Id[]): string {
  const left = values.values()
  return pattern.replace(/:\w+/g, () => part(left.next().value ?? ''))
}
