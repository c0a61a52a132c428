/*
 * Asks for a goods' poster, fetches the drawing and checks that it stands alone, then tests the
 * line breaking by itself.
 */
import { expect, test } from 'vitest'
import { testServer } from '../testing'
import { linesOf } from './poster-drawing'

test('a goods has a poster that needs no further file', async () => {
  const server = testServer()
  const file = async (id: number) => (await server.get('/myinvite/goods', { id })).data?.file
  const response = await server.fetch(`/image/${await file(3)}`)
  expect(response.headers.get('content-type')).toBe('image/svg+xml')
  const drawing = await response.text()
  expect(drawing).toContain('水光注射')
  // Finds a reference that doesn't start with "data:"; one would mean a further file to load.
  expect(drawing.match(/(?:href|src)="(?!data:)/)).toBeNull()
  expect(await file(3)).toBe(await file(3))
  expect(await file(9999)).toBeUndefined()
  expect((await server.fetch('/image/poster/other.svg')).status).toBe(404)
})

// In the second case "2ml" would bring the first line from 9.12 to 10.8, over 10, so it moves down
// whole.
test.each([
  ['水光注射 2ml', 16, 2, ['水光注射 2ml']],
  ['水光注射 基础补水 2ml 三次卡', 10, 2, ['水光注射 基础补水 ', '2ml 三次卡']],
  ['一二三四五六七八九十', 4, 2, ['一二三四', '五六七…']],
])('%s breaks into lines of %i', (text, width, most, lines) => expect(linesOf(text, width, most)).toEqual(lines))
