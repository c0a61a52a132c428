import { shapes, values } from 'virtual:answer-kinds'
import { isAccepted } from './accepted'
import type { Unasked } from './contract'
import type { Reply } from './types/reply'

/** Somewhere in an answer, such as "/user.data.name", and what the contract has there. */
interface Place {
  path: string
  value: keyof typeof values
  shape: keyof typeof shapes
  fields: Map<string, Place>
}

const kinds = { value: kindsOf(values), shape: kindsOf(shapes) }
const calls = new Map<string, Place>()

function kindsOf<Kind extends string>(ends: Partial<Record<Kind, string>>): Map<string, Kind> {
  return new Map(Object.entries<string>(ends as Record<Kind, string>).flatMap(([kind, ends]) => ends.split(',').map((end) => [end, kind as Kind])))
}

/** The longest end of a path that has an entry counts: "num" says it for "/user.data.fans_num". */
function lookUp<Kind>(kinds: Map<string, Kind>, path: string): Kind | undefined {
  const rest = path.search(/[._/]/) + 1
  return kinds.get(path) ?? (rest ? lookUp(kinds, path.slice(rest)) : undefined)
}

function placeIn(places: Map<string, Place>, name: string, before = ''): Place {
  const known = places.get(name)
  if (known) return known
  const path = before + name
  const place: Place = { path, value: lookUp(kinds.value, path) ?? 'text', shape: lookUp(kinds.shape, path) ?? 'record', fields: new Map() }
  places.set(name, place)
  return place
}

/** Makes what came into what the contract says, since servers differ in how they write it: 1 also as "1", true as 1, an empty record as []. */
export function read<Name extends keyof Unasked>(name: Name, came: unknown): Unasked[Name]
export function read(call: string, came: unknown): unknown
export function read(call: string, came: unknown): unknown {
  const place = placeIn(calls, call)
  const answer = readAt(place, came) as Reply | string | null
  // No rows may come as null. A refusal has no list, though, not even an empty one
  const hasNone = typeof answer === 'object' && answer?.data === null && isAccepted(answer)
  if (hasNone && placeIn(place.fields, 'data', `${call}.`).shape === 'list') answer.data = []
  return answer
}

function readAt(place: Place, came: unknown): unknown {
  const { path, value, shape, fields } = place
  if (came === null || came === undefined) return came
  if (typeof came === 'object') {
    if (shape === 'any') return came
    if (Array.isArray(came) && came.length) return came.map((row) => readAt(place, row))
    const record = came as Record<string, unknown>
    const names = Object.keys(record)
    if (!names.length) return shape === 'list' ? [] : {}
    for (const name of names) record[name] = readAt(placeIn(fields, name, `${path}.`), record[name])
    return record
  }
  if (value === 'text') return typeof came === 'number' ? String(came) : came
  if (value === 'boolean') return came !== '0' && !!came
  return typeof came === 'boolean' || (typeof came === 'string' && isNumber.test(came)) ? Number(came) : came
}

/** A code such as "007" is none, and a longer one would lose its end. */
const isNumber = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/
