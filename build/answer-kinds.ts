import { join } from 'node:path'
import type { Symbol, Type, TypeReference } from 'typescript'
import type { Plugin } from 'vite'

const contract = join(import.meta.dirname, '../src/api/contract.ts')
const forApp = 'virtual:answer-kinds'
const forServer = 'virtual:call-markers'

/** Reading the contract takes a second, and the app and the local server both need it. */
let known: ReturnType<typeof readContract> | undefined

/**
 * Tells the app what the contract calls a number, a text, a list and so on, and how each call says that it went well:
 * `src/api/read.ts` reads by it whatever the server sends, and the local server answers by it.
 */
export function answerKinds(): Plugin {
  return {
    name: 'answer-kinds',
    resolveId: (id) => (id === forApp || id === forServer ? `\0${id}` : undefined),
    watchChange: (id) => {
      if (id.includes('/src/api/')) known = undefined
    },
    async load(id) {
      if (id !== `\0${forApp}` && id !== `\0${forServer}`) return undefined
      const { places, calls, files } = await (known ??= readContract())
      for (const file of files) this.addWatchFile(file)
      if (id === `\0${forServer}`) return exported({ callMarkers: Object.fromEntries(calls.map(({ words, marker }) => [words.join(''), marker])) })
      return exported({
        values: endsOf(places, 'value', 'text'),
        shapes: endsOf(places, 'shape', 'record'),
        promises: endsOf(places, 'promise', ''),
        markers: endsOf(calls, 'marker', 'none'),
      })
    },
  }
}

const exported = (tables: object) =>
  Object.entries(tables)
    .map(([name, table]) => `export const ${name} = ${JSON.stringify(table)}`)
    .join('\n')

/** Somewhere in an answer. The words are those of the call's path and of the fields on the way there; rows stand where their list stands. */
interface Place {
  words: string[]
  value?: 'text' | 'number' | 'boolean'
  /** "texts": a list of nothing else. "any": handed on as it came. */
  shape?: 'record' | 'list' | 'texts' | 'any'
  /** Of a record: the texts, lists and records that it always has, by their names. */
  promise?: string
  /** Of a call. */
  marker?: string
}

/**
 * What tells every kind but the usual one. It takes as few last words as tell the places apart: whatever ends in "num" is a
 * number, and "code" too, but "order.code" is a text.
 */
function endsOf<Trait extends 'value' | 'shape' | 'promise' | 'marker'>(places: Place[], trait: Trait, usual: Place[Trait]): Record<string, string> {
  const ends: Record<string, string[]> = {}
  const add = (places: Place[], length: number, expected: Place[Trait]) => {
    for (const [end, alike] of grouped(places, ({ words }) => words.slice(-length).join(''))) {
      const kinds = [...grouped(alike, (place) => place[trait])].sort(([, one], [, other]) => other.length - one.length)
      const most = kinds[0]![0]
      if (most !== expected) (ends[most!] ??= []).push(end)
      if (kinds.length > 1)
        add(
          alike.filter(({ words }) => words.length > length),
          length + 1,
          most,
        )
    }
  }
  add(
    places.filter((place) => place[trait] !== undefined),
    1,
    usual,
  )
  return Object.fromEntries(Object.entries(ends).map(([kind, ends]) => [kind, ends.join()]))
}

function grouped<Item, Key>(items: Item[], keyOf: (item: Item) => Key): Map<Key, Item[]> {
  const groups = new Map<Key, Item[]>()
  for (const item of items) {
    const key = keyOf(item)
    const group = groups.get(key)
    if (group) group.push(item)
    else groups.set(key, [item])
  }
  return groups
}

const wordsOf = (path: string) => path.split(/(?<=[._/])/)

const inAll = ([first = [], ...others]: string[][]) => first.filter((name) => others.every((names) => names.includes(name)))

async function readContract() {
  // Heavy, and only needed here
  const { default: ts } = await import('typescript')
  const program = ts.createProgram([contract], {
    strict: true,
    types: [],
    lib: ['lib.es5.d.ts'],
    module: ts.ModuleKind.ESNext,
    moduleResolution: ts.ModuleResolutionKind.Bundler,
  })
  const checker = program.getTypeChecker()
  const { Any, Unknown, NumberLike, BooleanLike, String, StringLike, Object: Record, Intersection } = ts.TypeFlags
  const { Optional } = ts.SymbolFlags
  const typeOf = (symbol: Symbol) => checker.getTypeOfSymbol(symbol)
  const places: Place[] = []

  const partsOf = (type: Type): Type[] =>
    type.isUnion()
      ? type.types.flatMap(partsOf)
      : checker.isArrayLikeType(type)
        ? [type, ...checker.getTypeArguments(type as TypeReference).flatMap(partsOf)]
        : [type]

  /** The names of its texts, lists[] and records{}, but for those that may be missing. */
  const promisedBy = (record: Type) =>
    record.getProperties().flatMap((field) => {
      if (field.flags & Optional) return []
      const type = typeOf(field)
      const kinds = (type.isUnion() ? type.types : [type]).map((one) =>
        one.flags & StringLike ? '' : checker.isArrayLikeType(one) ? '[]' : one.flags & (Record | Intersection) ? '{}' : undefined,
      )
      return kinds[0] !== undefined && kinds.every((kind) => kind === kinds[0]) ? field.name + kinds[0] : []
    })

  /** What may stand at a path, in all its types. `around` are the records that it stands in, some of which contain themselves. */
  function visit(types: Type[], path: string[], around: Type[]) {
    const parts = types.flatMap(partsOf)
    const is = (flags: number) => parts.some((part) => part.flags & flags)
    const isDigits = parts.some((part) => part.isStringLiteral() && /^\d+$/.test(part.value))
    const records = parts.filter((part) => part.flags & (Record | Intersection) && !checker.isArrayLikeType(part))
    const entries = records.flatMap((record) => record.getStringIndexType() ?? [])
    const isOpen = is(Any | Unknown) || entries.some(({ flags }) => flags === Unknown)
    // Nobody reads what comes with the mere word that something was done
    if (isOpen && path.length === 2 && path[1] === 'data' && !is(String)) return
    const isList = parts.some((part) => checker.isArrayLikeType(part))
    const isTexts = isList && !records.length && is(StringLike) && !is(NumberLike)
    places.push({
      words: wordsOf(path.join('.')),
      value: is(NumberLike) ? 'number' : is(String) || isDigits ? 'text' : is(BooleanLike) ? 'boolean' : undefined,
      promise: isOpen || !records.length ? undefined : inAll(records.map(promisedBy)).toSorted().join(' '),
      shape: isOpen ? 'any' : isTexts ? 'texts' : isList ? 'list' : records.length ? 'record' : undefined,
    })
    if (isOpen) return
    const fields = records.flatMap((record) => (around.includes(record) ? [] : record.getProperties()))
    for (const [name, alike] of grouped(fields, (field) => field.name)) visit(alike.map(typeOf), [...path, name], [...around, ...records])
    if (entries.length) visit(entries, [...path, '*'], [...around, ...records])
  }

  const source = program.getSourceFile(contract)!
  const membersOf = (name: string) => {
    const found = checker.getExportsOfModule(checker.getSymbolAtLocation(source)!).find((exported) => exported.name === name)!
    return checker.getDeclaredTypeOfSymbol(found).getProperties()
  }
  const calls: Place[] = []
  for (const call of membersOf('Contract')) {
    const marker = typeOf(call).getProperty('marker')
    const named = marker && typeOf(marker)
    calls.push({ words: wordsOf(call.name.split(' ')[1]!), marker: named?.isStringLiteral() ? named.value : 'none' })
    const given = typeOf(call).getProperty('gives')
    if (given) visit([typeOf(given)], call.name.split(' ').slice(1), [])
  }
  for (const unasked of membersOf('Unasked')) visit([typeOf(unasked)], [unasked.name], [])
  const files = program.getSourceFiles().flatMap(({ fileName }) => (fileName.includes('/src/api/') ? [fileName] : []))
  return { places, calls, files }
}
