/*
 * Checks through the test server that member 40 switching orientation to 0 leaves member 2 at 1.
 */
import { expect, test } from 'vitest'
import { testServer } from '../../testing'

test("the targeted-push switch is each member's own", async () => {
  const server = testServer()
  await server.post('/set_up/orientation', { type: 0 }, 40)
  expect((await server.get('/set_up/get_orientation', {}, 40)).data).toBe(0)
  expect((await server.get('/set_up/get_orientation', {}, 2)).data).toBe(1)
})
