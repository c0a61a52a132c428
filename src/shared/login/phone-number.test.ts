/*
 * Checks that 86 is cut off only where a whole mobile number follows, so "86138" keeps it, and
 * that text without digits gives an empty string.
 */
import { expect, it } from 'vitest'
import { phoneNumberIn } from './phone-number'

it.each([
  ['+86 138-0013-8001', '13800138001'],
  ['8613800138001', '13800138001'],
  ['86138', '86138'],
  ['１３８００１３８００１', '13800138001'],
  ['小满', ''],
])('reads "%s" as "%s"', (text, number) => expect(phoneNumberIn(text)).toBe(number))
