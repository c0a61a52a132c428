import { expect, it } from 'vitest'
import type { ContentItem } from '@/api/types/content'
import { partyOf } from './party'

const creator = { id: 1, name: '会员' }
const company = { id: 2, name: '医院' }
const doctor = { id: 3, name: '医生' }

it.each<[string, Partial<ContentItem>, number | undefined, ReturnType<typeof partyOf>]>([
  ['the first who is there', { company, doctor }, undefined, { id: 3, type: 2 }],
  ['the kind that the server names', { creator, company }, 1, { id: 2, type: 1 }],
  ['nobody, when that one is missing', { creator }, 2, undefined],
  ['a self-media account, whose record may have no id', { media: { name: '号' }, media_id: 4 }, 3, { id: 4, type: 3 }],
  ['nobody, for posts of the platform', {}, 4, undefined],
])('follows %s', (_, item, kind, party) => expect(partyOf({ id: 9, type: 1, title: '', ...item }, kind)).toEqual(party))
