/*
 * Mounts the real feedback layer once and checks that a question which is already over answers no
 * by itself, without blocking the question that follows.
 */
import { beforeAll, expect, it } from 'vitest'
import { createApp, defineComponent, nextTick, ref } from 'vue'
import { startRuntime } from '.'
import { confirm } from './feedback'
import FeedbackLayer from './FeedbackLayer.vue'

const settled = () => new Promise((resolve) => setTimeout(resolve, 50))

beforeAll(() => {
  const icon = defineComponent(() => () => null)
  startRuntime({ routes: [], tabs: [], title: '', icon })
  document.body.innerHTML = '<div id="app-overlays"></div><div id="app"></div>'
  createApp(FeedbackLayer).mount('#app')
})

// Each row supplies the name for `%s` and a function that runs the two steps, ending and asking,
// in its own order.
it.each([
  ['before it was asked', (end: () => void, ask: () => void) => (end(), ask())],
  ['before it was drawn', (end: () => void, ask: () => void) => (ask(), end())],
])('a question that is over %s counts as a no, and the next one is asked', async (_case, inOrder) => {
  const isOver = ref(false)
  let answer: Promise<boolean> | undefined
  inOrder(
    () => (isOver.value = true),
    () => (answer = confirm({ text: '要离开吗？', isOver: () => isOver.value })),
  )
  expect(await answer).toBe(false)
  await settled()
  // Without `isOver` this question waits for a click, so it shows that the layer still draws after
  // the abandoned one.
  const next = confirm({ text: '要删除吗？' })
  await nextTick()
  await settled()
  expect(document.querySelector('[role=dialog]')?.textContent).toContain('要删除吗？')
  document.querySelector<HTMLElement>('[role=dialog] .button:last-child')?.click()
  expect(await next).toBe(true)
  // Both rows share one mounted layer, so the answered dialog gets time to leave before the next
  // row starts.
  await settled()
})
