import { shapes, values } from 'virtual:answer-kinds'
import type { Unasked } from './contract'

type Value = keyof typeof values
type Shape = keyof typeof shapes

const tables = { value: entriesOf(values), shape: entriesOf(shapes) }
const known = new Map<string, { value: Value; shape: Shape }>()

function entriesOf<Kind extends string>(ends: Partial<Record<Kind, string>>): Map<string, Kind> {
  return new Map(Object.entries<string>(ends as Record<Kind, string>).flatMap(([kind, ends]) => ends.split(',').map((end) => [end, kind as Kind])))
}

/** The longest end of a place that has an entry tells what the contract has there. */
function lookUp<Kind>(table: Map<string, Kind>, place: string): Kind | undefined {
  const rest = place.indexOf('.') + 1
  return table.get(place) ?? (rest ? lookUp(table, place.slice(rest)) : undefined)
}

function kindAt(place: string) {
  let kind = known.get(place)
  if (!kind) known.set(place, (kind = { value: lookUp(tables.value, place) ?? 'text', shape: lookUp(tables.shape, place) ?? 'record' }))
  return kind
}

/**
 * Makes of what came what the contract says, since servers differ in how they write it: 1 also as "1", true as 1, an
 * empty record as []. `place` is the call's name, and within an answer the path to a field: "GET /user.data.name".
 */
export function read<Name extends keyof Unasked>(place: Name, came: unknown): Unasked[Name]
export function read(place: string, came: unknown): unknown
export function read(place: string, came: unknown): unknown {
  const { value, shape } = kindAt(place)
  if (typeof came === 'object' && came) {
    if (shape === 'any') return came
    if (!Object.keys(came).length) return shape === 'list' ? [] : {}
    if (Array.isArray(came)) return came.map((row) => read(place, row))
    return Object.fromEntries(Object.entries(came).map(([name, field]) => [name, read(`${place}.${name}`, field)]))
  }
  if (came === null || came === undefined) return came
  if (value === 'boolean') return !!came && came !== '0'
  if (value === 'text') return typeof came === 'number' ? String(came) : came
  return typeof came === 'boolean' || (typeof came === 'string' && isNumber.test(came)) ? Number(came) : came
}

/** A code such as "007" is none, and a longer one would lose its end. */
const isNumber = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/
