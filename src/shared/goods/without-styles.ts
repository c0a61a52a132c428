/** Sellers paste their descriptions from everywhere: foreign colours and fixed sizes would tear the page apart. */
export const withoutStyles = (html: string | null | undefined): string => (html ?? '').replace(/\sstyle\s*=\s*"[^"]*"/gi, '')
