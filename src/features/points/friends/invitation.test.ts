import { expect, it } from 'vitest'
import { inviteLink } from './invitation'

const plain = 'https://w/pagesA/register-upload/register?userCode=LFLT'
const campaign = 'https://w/pagesA/register-upload/register-active?code=LFLT'

it.each([
  [new Date(2020, 3, 15, 23, 59, 59, 999), plain],
  [new Date(2020, 3, 16), campaign],
  [new Date(2020, 3, 30), campaign],
  [new Date(2020, 3, 30, 0, 0, 0, 1), plain],
  [new Date(), plain],
])('leads friends at %s to the sign-up page of that time', (now, link) => expect(inviteLink('https://w', 'LFLT', now)).toBe(link))
