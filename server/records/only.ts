type Inner<Field> = NonNullable<Field> extends readonly (infer Row)[] ? Row : NonNullable<Field>
/** "company", or "company.name" where of a record or list inside only a part is told. */
type NameIn<Row> = {
  [Name in keyof Row & string]: Name | (Inner<Row[Name]> extends object ? `${Name}.${keyof Inner<Row[Name]> & string}` : never)
}[keyof Row & string]
type Top<Name> = Name extends `${infer First}.${string}` ? First : Name

/** Of a row that many lists share what this one tells: a page must not come to rely on more. */
export function only<Row extends object, const Name extends NameIn<Row>>(row: Row, ...names: Name[]): Pick<Row, Extract<Top<Name>, keyof Row>> {
  const parts = new Map<string, string[]>()
  for (const name of names) {
    const [first = '', rest] = name.split('.')
    parts.set(first, [...(parts.get(first) ?? []), ...(rest ? [rest] : [])])
  }
  return partOf(row, parts) as ReturnType<typeof only<Row, Name>>
}

function partOf(row: object, parts: Map<string, string[]>): object {
  return Object.fromEntries(
    Object.entries(row).flatMap(([name, value]: [string, unknown]) => {
      const inner = parts.get(name)
      if (!inner) return []
      return [[name, inner.length ? inside(value, new Map(inner.map((one) => [one, []]))) : value]]
    }),
  )
}

function inside(value: unknown, parts: Map<string, string[]>): unknown {
  if (Array.isArray(value)) return value.map((one) => inside(one, parts))
  return typeof value === 'object' && value !== null ? partOf(value, parts) : value
}
