import type { PageQuery } from '@/api/types/reply'

/** What any call may carry: the app's own marks, the page of a list, whose shop is meant, and where somebody is, in all its spellings. */
type Common = keyof PageQuery | 'city_id' | 'store_id' | 'latitude' | 'longitude' | 'lat' | 'lng' | 'log' | 'appVersion' | 'channel' | 'uniqueValue'

/** What a handler makes of a form that the contract describes: a field that is new there is an error until it is read. */
export type Read<Form> = { [Field in keyof Form]-?: unknown }

/** What a call sent, whether in the query, a form or a JSON body. Readers never throw: a missing value is empty. */
export class Params<in Field extends string = never> {
  constructor(readonly all: Record<string, unknown>) {}

  has(name: Field | Common): boolean {
    return this.all[name] !== undefined
  }

  text(name: Field | Common, otherwise = ''): string {
    const value = this.all[name]
    return typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean' ? String(value).trim() : otherwise
  }

  number(name: Field | Common, otherwise = 0): number {
    const text = this.text(name)
    const value = Number(text)
    return text === '' || !Number.isFinite(value) ? otherwise : value
  }

  list(name: Field | Common): unknown[] {
    const value = this.all[name]
    if (Array.isArray(value)) return value
    return value === undefined || value === '' ? [] : [value]
  }

  /** The texts of a list; anything else in it is left out. */
  texts(name: Field | Common): string[] {
    return this.list(name).filter((value): value is string => typeof value === 'string' && value !== '')
  }

  records(name: Field | Common): Record<string, unknown>[] {
    return this.list(name).filter((value): value is Record<string, unknown> => typeof value === 'object' && value !== null)
  }

  record(name: Field | Common): Record<string, unknown> {
    const value = this.all[name]
    return value !== null && typeof value === 'object' && !Array.isArray(value) ? (value as Record<string, unknown>) : {}
  }
}
