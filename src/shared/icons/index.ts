/** All icons come with the first load: together they weigh less than one picture, and none of them ever flickers. */
const files = import.meta.glob<string>('./*.svg', { query: '?raw', import: 'default', eager: true })

const drawings = new Map(Object.entries(files).map(([path, svg]) => [path.slice(2, -4), svg.slice(svg.indexOf('>') + 1, svg.lastIndexOf('<'))]))

export const drawingOf = (name: string) => drawings.get(name)
