/** Records that come as text with a page's address. A link may bring anything, or nothing. */
function read(text = ''): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** Any field may be missing. */
export function recordIn<Type extends object>(text?: string): Partial<Type> | undefined {
  const found = read(text)
  return found && typeof found === 'object' ? (found as Partial<Type>) : undefined
}

export function listIn(text?: string): unknown[] {
  const found = read(text)
  return Array.isArray(found) ? found : []
}
