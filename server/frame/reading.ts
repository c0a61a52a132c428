import type { HonoRequest } from 'hono'

type Fields = Record<string, unknown>

/** Without a prototype: no name that a caller sends can reach one. */
const emptyRecord = (): Fields => Object.create(null) as Fields

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null && !Array.isArray(value)

/** What a call sent, wherever it stands. The path goes before the body, the body before the query. */
export async function readFields(request: HonoRequest): Promise<Fields> {
  const query = fieldsOf(new URL(request.url).searchParams)
  return Object.assign(query, await readBody(request), request.param())
}

async function readBody(request: HonoRequest): Promise<Fields> {
  if (request.method === 'GET') return {}
  const type = request.header('content-type') ?? ''
  const text = await request.text()
  if (type.includes('urlencoded')) return fieldsOf(new URLSearchParams(text))
  try {
    const body: unknown = JSON.parse(text)
    return isRecord(body) ? body : {}
  } catch {
    return {}
  }
}

/** Undoes the client's form encoding: "type[]=1" is a list, "goods[id]=2" a record, "goods[0][id]=3" a list of records. */
export function fieldsOf(pairs: Iterable<[string, string]>): Fields {
  const fields = emptyRecord()
  for (const [name, value] of pairs) {
    const start = name.indexOf('[')
    if (start < 1) fields[name] = value
    else place(fields, [name.slice(0, start), ...Array.from(name.matchAll(/\[([^\]]*)\]/g), (match) => match[1] ?? '')], value)
  }
  return fields
}

function place(into: Fields, [name = '', next, ...inner]: string[], value: string) {
  if (next === undefined) {
    into[name] = value
  } else if (/^\d*$/.test(next)) {
    const list: unknown[] = Array.isArray(into[name]) ? into[name] : []
    into[name] = list
    // Whoever names no row begins one
    const row = Math.min(Number(next || list.length), list.length)
    if (!inner.length) return void (list[row] = value)
    const record = isRecord(list[row]) ? list[row] : emptyRecord()
    list[row] = record
    place(record, inner, value)
  } else {
    const record = isRecord(into[name]) ? into[name] : emptyRecord()
    into[name] = record
    place(record, [next, ...inner], value)
  }
}
