import { expect, it } from 'vitest'
import { authorOf, type Authored } from './authors'

const member = { creator_id: 1, creator: { id: 1, name: '会员', avatar: 'a.jpg' } }
const hospital = { company_id: 2, company: { id: 2, name: '医院', logo: 'b.jpg' } }
const doctor = { doctor_id: 3, doctor: { id: 3, name: '医生', avatar: null } }
const media = { media_id: 4, media: { id: 4, name: '号' } }
const association = { association_id: 6, associations: { id: 6, name: '协会' } }

it.each<[string, Authored, string, string, string]>([
  ['everybody', { ...member, ...hospital, ...doctor, ...media }, 'member', 'member', 'doctor'],
  ['a hospital and its doctor', { ...hospital, ...doctor }, 'hospital', 'doctor', 'doctor'],
  ['ids of 0 and empty records', { creator_id: 0, creator: null, company_id: 0, doctor_id: null, ...media }, 'media', 'media', 'media'],
  ['an association', association, 'association', 'platform', 'platform'],
  ['nobody', {}, 'platform', 'platform', 'platform'],
])('%s: who is shown depends on the place', (_, item, feed, article, video) => {
  expect([authorOf(item).kind, authorOf(item, 'article').kind, authorOf(item, 'video').kind]).toEqual([feed, article, video])
})

it('shows the platform for short videos of self-media accounts', () => expect(authorOf(media, 'shortVideo').kind).toBe('platform'))

it('knows of a follow that was tapped since', () => {
  const followed = { ...hospital, company: { ...hospital.company, follow_state: 1 } }
  expect([authorOf(followed).followed, authorOf({ ...followed, focu_state: 0 }).followed, authorOf({ ...hospital, focu_state: 1 }).followed]).toEqual([
    true,
    false,
    true,
  ])
})

it('gives whom to follow, and a picture in any case', () => {
  expect(authorOf(hospital)).toEqual({ kind: 'hospital', type: 1, id: 2, name: '医院', avatar: 'b.jpg', followed: false })
  expect(authorOf(doctor).avatar).toContain('doctor')
  expect(authorOf({ creatorInfo: { name: '会员', image: null } })).toMatchObject({ kind: 'member', name: '会员' })
  expect(authorOf({})).toMatchObject({ id: 0, name: 'Lumivey' })
})
