import { shallowReactive } from 'vue'

const drawings = shallowReactive(new Map<string, string>())

function add(files: Record<string, string>) {
  for (const [path, svg] of Object.entries(files)) drawings.set(path.slice(2, -4), svg.slice(svg.indexOf('>') + 1, svg.lastIndexOf('<')))
}

/** What the home tab and the bars around every page show comes with the first load, so that it never flickers. */
add(import.meta.glob<string>('./{back,chat,check,close,feed,forward,home,lotus,me,pin,publish,search}.svg', { query: '?raw', import: 'default', eager: true }))

let isComplete = false

/** All others come right behind, in the file that the next pages need as well. */
export async function loadIcons() {
  add((await import('./all')).files)
  isComplete = true
}

/** `solid` where there is such a drawing. */
export function drawingOf(name: string, solid: boolean): string {
  const drawing = (solid && drawings.get(`${name}-solid`)) || drawings.get(name)
  if (!drawing && isComplete) console.error(`No such icon: ${name}`)
  return drawing ?? ''
}
