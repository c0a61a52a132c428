import { markers, promises, shapes, values } from 'virtual:answer-kinds'
import type { Unasked } from './contract'

/** Somewhere in an answer, such as "/user.data.name", and what the contract has there. */
interface Place {
  path: string
  value: keyof typeof values
  shape: keyof typeof shapes
  /** Of a record: the names of the texts, lists[] and records{} that it always has. */
  promised: string[]
  fields: Map<string, Place>
}

type Fields = Record<string, unknown>

const kinds = { value: kindsOf(values), shape: kindsOf(shapes), promise: kindsOf(promises), marker: kindsOf(markers) }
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
  const place: Place = {
    path,
    value: lookUp(kinds.value, path) ?? 'text',
    shape: lookUp(kinds.shape, path) ?? 'record',
    promised: lookUp(kinds.promise, path)?.split(' ').filter(Boolean) ?? [],
    fields: new Map(),
  }
  places.set(name, place)
  return place
}

/**
 * Makes what came into what the contract says. Servers differ in how they write it: 1 also as "1", true as 1, and what
 * isn't there as null, "", [] or not at all. Here that is always `undefined`, but for what the contract promises: a text
 * is then empty, and a list or record has nothing in it.
 */
export function read<Name extends keyof Unasked>(name: Name, came: unknown): Unasked[Name] | undefined
export function read(name: string, came: unknown): unknown {
  return readAt(placeIn(calls, name), came)
}

/**
 * Reads an answer with its envelope: by whichever marker the server tells success, `code` is 0 then, and nothing else.
 * What is no record, such as a web page, is no answer.
 */
export function readReply(call: string, came: unknown): object | undefined {
  const place = placeIn(calls, call)
  const answer = readAt(place, came)
  if (!isRecord(came) || !isRecord(answer)) return undefined
  const code = codeIn(came, lookUp(kinds.marker, call))
  answer.code = code
  // Some refusals have a number there that people read out when they ask for help
  if ([0, httpStatus].includes(asNumber(came.status_code))) delete answer.status_code
  if (answer.data === '') delete answer.data
  if (code === 0) answer.data ??= withoutRows(placeIn(place.fields, 'data', `${call}.`))
  return answer
}

/** No rows are an empty list or page. A refusal has none, though, not even an empty one. */
function withoutRows(data: Place): unknown {
  if (isList(data)) return []
  return data.promised.includes('data[]') ? withPromised(data, {}) : undefined
}

const isList = ({ shape }: Place) => shape === 'list' || shape === 'texts'

/** Only `status_code` says so: as a `code` it is a refusal of the call's own. */
const sessionLost = 401
/** Where the contract names no marker, some servers write the HTTP status there, which says nothing. */
const httpStatus = 200

function codeIn({ code, status_code }: Fields, marker: keyof typeof markers = 'none'): unknown {
  if (Number(status_code) === sessionLost) return sessionLost
  const named = marker === 'code' ? code : marker === 'status_code' ? status_code : undefined
  if (isSaid(named)) return asNumber(named)
  const said = [code, status_code].filter(isSaid).map(asNumber)
  return said.includes(0) ? 0 : (said.find((one) => one !== httpStatus) ?? 0)
}

const isSaid = (marker: unknown) => marker !== undefined && marker !== null && marker !== ''
const asNumber = (marker: unknown) => (isRecord(marker) || Number(marker) === sessionLost ? 1 : Number(marker))
const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null && !Array.isArray(value)

function readAt(place: Place, came: unknown): unknown {
  const { path, value, shape, fields } = place
  if (shape === 'any') return came ?? undefined
  if (came === null || came === undefined || (came === '' && isList(place))) return undefined
  // A text keeps its place, as with the pictures of people of whom one has none
  if (Array.isArray(came) && came.length)
    return came.map((row) => readAt(place, row) ?? (shape === 'texts' ? '' : undefined)).filter((row) => row !== undefined)
  if (typeof came === 'object') {
    const names = Object.keys(came)
    if (!names.length) return isList(place) ? [] : undefined
    const record: Fields = {}
    for (const name of names) {
      const field = readAt(placeIn(fields, name, `${path}.`), (came as Fields)[name])
      if (field !== undefined) record[name] = field
    }
    return withPromised(place, record)
  }
  if (value === 'text') return typeof came === 'number' ? String(came) : came
  if (value === 'boolean') return came !== '0' && !!came
  if (came === '') return undefined
  return typeof came === 'boolean' || (typeof came === 'string' && isNumber.test(came)) ? Number(came) : came
}

function withPromised({ path, fields, promised }: Place, record: Fields): Fields {
  for (const promise of promised) {
    const name = promise.replace(/\W+$/, '')
    const value = record[name]
    if (promise.endsWith('[]')) record[name] = Array.isArray(value) ? value : []
    else if (promise.endsWith('{}')) record[name] = isRecord(value) ? value : withPromised(placeIn(fields, name, `${path}.`), {})
    else record[name] = typeof value === 'string' ? value : ''
  }
  return record
}

/** A code such as "007" is none, and a longer one would lose its end. */
const isNumber = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/
