/** A figure with its words, such as `told`已售${count}``; nothing where the server leaves the figure out. */
export const told = (words: TemplateStringsArray, ...figures: unknown[]): string =>
  figures.some((figure) => figure === null || figure === undefined || figure === '') ? '' : String.raw({ raw: words }, ...figures)
