import { join } from 'node:path'
import type { Symbol, Type, TypeReference } from 'typescript'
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
      return `export const values = ${JSON.stringify(endsOf(places, 'value', 'text'))}, shapes = ${JSON.stringify(endsOf(places, 'shape', 'record'))}`
    },
  }
}

/** Somewhere in an answer. The words are those of the call's path and of the fields on the way there; rows stand where their list stands. */
interface Place {
  words: string[]
  value?: 'text' | 'number' | 'boolean'
  /** "any": handed on as it came. */
  shape?: 'record' | 'list' | 'any'
}

/**
 * What tells every kind but the usual one. It takes as few last words as tell the places apart: whatever ends in "num" is a
 * number, and "code" too, but "order.code" is a text.
 */
function endsOf<Trait extends 'value' | 'shape'>(places: Place[], trait: Trait, usual: Place[Trait]): Record<string, string> {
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
    places.filter((place) => place[trait]),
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
  const typeOf = (symbol: Symbol) => checker.getTypeOfSymbol(symbol)
  const places: Place[] = []

  const partsOf = (type: Type): Type[] =>
    type.isUnion()
      ? type.types.flatMap(partsOf)
      : checker.isArrayLikeType(type)
        ? [type, ...checker.getTypeArguments(type as TypeReference).flatMap(partsOf)]
        : [type]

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
    places.push({
      words: path.join('.').split(/(?<=[._/])/),
      value: is(NumberLike) ? 'number' : is(String) || isDigits ? 'text' : is(BooleanLike) ? 'boolean' : undefined,
      shape: isOpen ? 'any' : parts.some((part) => checker.isArrayLikeType(part)) ? 'list' : records.length ? 'record' : undefined,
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
  for (const call of membersOf('Contract')) {
    const given = typeOf(call).getProperty('gives')
    if (given) visit([typeOf(given)], call.name.split(' ').slice(1), [])
  }
  for (const unasked of membersOf('Unasked')) visit([typeOf(unasked)], [unasked.name], [])
  const files = program.getSourceFiles().flatMap(({ fileName }) => (fileName.includes('/src/api/') ? [fileName] : []))
  return { places, files }
}
