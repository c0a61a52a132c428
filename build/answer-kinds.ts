import { join } from 'node:path'
import type { Type, TypeReference } from 'typescript'
import type { Plugin } from 'vite'

const contract = join(import.meta.dirname, '../src/api/contract.ts')
const table = 'virtual:answer-kinds'

/** Tells the app what the contract calls a number, a text, a list and so on. `src/api/read.ts` reads by it whatever the server sends. */
export function answerKinds(): Plugin {
  return {
    name: 'answer-kinds',
    resolveId: (id) => (id === table ? `\0${table}` : undefined),
    async load(id) {
      if (id !== `\0${table}`) return undefined
      const { places, files } = await readContract()
      for (const file of files) this.addWatchFile(file)
      return `export const values = ${JSON.stringify(namesOf(places, 'value', 'text'))}, shapes = ${JSON.stringify(namesOf(places, 'shape', 'record'))}`
    },
  }
}

/** Somewhere in an answer. The path begins with the call; a list's rows stand where the list stands. */
interface Place {
  path: string[]
  value?: 'text' | 'number' | 'boolean'
  /** "any": handed on as it came. */
  shape?: 'record' | 'list' | 'any'
}

/**
 * The names of every kind but the usual one. Most tell by themselves what stands there; for the others it takes the end
 * of the path that tells them apart: "code" is a number, "order.code" a text.
 */
function namesOf<Trait extends 'value' | 'shape'>(places: Place[], trait: Trait, usual: Place[Trait]): Record<string, string> {
  const names: Record<string, string[]> = {}
  const add = (places: Place[], length: number, expected: Place[Trait]) => {
    for (const [end, alike] of grouped(places, ({ path }) => path.slice(-length).join('.'))) {
      const kinds = [...grouped(alike, (place) => place[trait])].sort(([, one], [, other]) => other.length - one.length)
      const most = kinds[0]![0]
      if (most !== expected) (names[most!] ??= []).push(end)
      if (kinds.length > 1) add(alike.filter(({ path }) => path.length > length), length + 1, most) // prettier-ignore
    }
  }
  add(places.filter((place) => place[trait]), 1, usual) // prettier-ignore
  return Object.fromEntries(Object.entries(names).map(([kind, ends]) => [kind, ends.join()]))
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
  const { Any, Unknown, NumberLike, BooleanLike, String, Object: Record, Intersection } = ts.TypeFlags
  const places: Place[] = []

  const partsOf = (type: Type): Type[] =>
    type.isUnion()
      ? type.types.flatMap(partsOf)
      : checker.isArrayLikeType(type)
        ? [type, ...checker.getTypeArguments(type as TypeReference).flatMap(partsOf)]
        : [type]

  /** `around`: the records that it stands in, some of which contain themselves. */
  function visit(type: Type, path: string[], around: Type[]) {
    const parts = partsOf(type)
    const is = (flags: number) => parts.some((part) => part.flags & flags)
    const isDigits = parts.some((part) => part.isStringLiteral() && /^\d+$/.test(part.value))
    const records = parts.filter((part) => part.flags & (Record | Intersection) && !checker.isArrayLikeType(part))
    const isOpen = is(Any | Unknown) || records.some((record) => record.getStringIndexType()?.flags === Unknown)
    const isList = parts.some((part) => checker.isArrayLikeType(part))
    // An empty `data` says the same as a list and as a record, and some are never read: that spares a line for each call
    const isBody = path.length === 2 && path[1] === 'data' && !isList && !is(String)
    places.push({
      path,
      value: is(NumberLike) ? 'number' : is(String) || isDigits ? 'text' : is(BooleanLike) ? 'boolean' : undefined,
      shape: isBody ? undefined : isOpen ? 'any' : isList ? 'list' : records.length ? 'record' : undefined,
    })
    if (isOpen) return
    for (const record of records) {
      if (around.includes(record)) continue
      const within = [...around, record]
      for (const field of record.getProperties()) visit(checker.getTypeOfSymbol(field), [...path, field.name], within)
      const entry = record.getStringIndexType()
      if (entry) visit(entry, [...path, '*'], within)
    }
  }

  const source = program.getSourceFile(contract)!
  const membersOf = (name: string) => {
    const found = checker.getExportsOfModule(checker.getSymbolAtLocation(source)!).find((exported) => exported.name === name)!
    return checker.getDeclaredTypeOfSymbol(found).getProperties()
  }
  for (const call of membersOf('Contract')) {
    const given = checker.getTypeOfSymbol(call).getProperty('gives')
    if (given) visit(checker.getTypeOfSymbol(given), [call.name], [])
  }
  for (const unasked of membersOf('Unasked')) visit(checker.getTypeOfSymbol(unasked), [unasked.name], [])
  const files = program.getSourceFiles().flatMap(({ fileName }) => (fileName.includes('/src/api/') ? [fileName] : []))
  return { places: places.filter(({ path }) => path.length > 1), files }
}
