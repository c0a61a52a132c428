/** What a call sent, whether in the query, a form or a JSON body. Readers never throw: a missing value is empty. */
export class Params {
  constructor(readonly all: Record<string, unknown>) {}

  has(name: string): boolean {
    return this.all[name] !== undefined
  }

  text(name: string, otherwise = ''): string {
    const value = this.all[name]
    return typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean' ? String(value).trim() : otherwise
  }

  number(name: string, otherwise = 0): number {
    const text = this.text(name)
    const value = Number(text)
    return text === '' || !Number.isFinite(value) ? otherwise : value
  }

  list(name: string): unknown[] {
    const value = this.all[name]
    if (Array.isArray(value)) return value
    return value === undefined || value === '' ? [] : [value]
  }

  record(name: string): Record<string, unknown> {
    const value = this.all[name]
    return value !== null && typeof value === 'object' && !Array.isArray(value) ? (value as Record<string, unknown>) : {}
  }
}
