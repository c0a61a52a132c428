import { expect, it, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import CodeCells from './CodeCells.vue'

it('takes digits from its keypad and from real keys, tells once that all are there, and nothing more while they are checked', async () => {
  const code = ref('')
  const busy = ref(false)
  const full = vi.fn(() => (busy.value = true))
  const place = document.body.appendChild(document.createElement('div'))
  const Page = defineComponent(
    () => () => h(CodeCells, { label: '密码', modelValue: code.value, 'onUpdate:modelValue': (now) => (code.value = now), busy: busy.value, onFull: full }),
  )
  createApp(Page).mount(place)

  const field = place.querySelector('input')!
  const key = (name: string) =>
    [...place.querySelectorAll('button')].find((button) => (button.ariaLabel ?? button.getAttribute('aria-label') ?? button.textContent) === name)!
  const type = async (text: string) => {
    field.value += text
    field.dispatchEvent(new Event('input'))
    await nextTick()
  }

  await type('0a1')
  key('7').click()
  await nextTick()
  key('删除').click()
  await nextTick()
  expect([code.value, field.type]).toEqual(['01', 'password'])

  await type('2345')
  expect(full.mock.calls).toEqual([['012345']])
  await type('6')
  expect([code.value, field.value]).toEqual(['012345', '012345'])
  expect(place.querySelector('.keys')!.hasAttribute('inert')).toBe(true)
})
