/*
 * Checks the queue in `choose`: two sheets are asked for at once, the first is answered by a
 * button, and only then may the second appear, which is closed without a choice.
 */
import { expect, test, vi } from 'vitest'
import { choose } from './sheet'

const dialogs = () => Array.from(document.querySelectorAll<HTMLElement>('[role=dialog]'))
const tap = (text: string) =>
  Array.from(document.querySelectorAll('button'))
    .find((button) => button.textContent === text)
    ?.click()

test('sheets open one after the other, and none is lost', async () => {
  const sheet = (title: string) => choose({ title, buttons: [{ value: title, text: `选${title}` }] })
  const answers = [sheet('甲'), sheet('乙')]

  // The sheet's code is loaded first, which takes a busy computer its time
  await vi.waitFor(() => expect(dialogs()).toHaveLength(1), 20_000)
  expect(dialogs()[0]?.textContent).toContain('甲')
  tap('选甲')
  expect((await answers[0])?.choice).toBe('甲')

  // The first sheet may still be fading out after its answer, so this waits until the second is
  // the only dialog.
  await vi.waitFor(() => expect(dialogs().map((dialog) => dialog.textContent)).toEqual([expect.stringContaining('乙')]))
  document.querySelector<HTMLElement>('[aria-label=关闭]')?.click()
  expect((await answers[1])?.choice).toBe('cancel')
}, 30_000)
