/*
 * Drives the technician and album endpoints through a test server, as the shop's owner or somebody
 * else, and checks what customers see afterwards. Each test begins with a server of its own. A
 * technician's form has to be submitted and then let through with server.pass before customers see
 * it, while changes to albums show at once.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { testServer, type TestServer } from '../../testing'

let server: TestServer
beforeEach(() => {
  server = testServer()
})

const owner = 3
const newcomer = 5
/**
 * Handed to server.pass wherever a test needs the pending reviews to be over.
 */
const review = 10_000

const seen = async () => (await server.get('/life_beauty/technician_list', { store_id: 1, status: 1 })).data.data
const refuseReviews = (refusal: string) => server.simulated('reviews', { refusal })

describe('a technician', () => {
  // Valid as it stands, so a test that overrides one field knows what a refusal is about. The
  // years are sent as text and come back as the number 3.
  const form = { name: '小满', image: 'x.jpg', job: '美甲师', working_time: '3', good_at: '手绘', desc: '画得慢，画得细。' }
  // The extra fields are spread last and so replace those of the form.
  const submit = (beside = {}, as = owner) => server.post('/lifebeauty/addtechnician', { store_id: 1, ...form, ...beside }, as)
  const audits = async (status: number) => (await server.get('/lifebeauty/technicianapprove', { store_id: 1, status }, owner)).data.data

  it('is seen by customers once the review has passed, and changed by another one', async () => {
    await submit()
    // Its answer got lost: the same one, not a second
    await submit()
    // Matching against an array also compares its length, so this proves that the repeated
    // submission was not filed twice.
    expect(await audits(0)).toMatchObject([{ content: { name: form.name, working_time: 3 } }])
    expect((await seen()).some(({ name }) => name === form.name)).toBe(false)
    server.pass(review)
    const { id } = (await seen()).find(({ name }) => name === form.name)!

    await submit({ table_id: id, job: '高级美甲师' })
    // Unlike the repeat above, this form differs from the one still waiting, and so it is turned
    // down.
    expect((await submit({ table_id: id, job: '店长' })).code).not.toBe(0)
    server.pass(review)
    // One row with the old id: the change went into the same technician and did not add another.
    expect((await seen()).filter(({ name }) => name === form.name)).toMatchObject([{ id, job: '高级美甲师' }])
  })

  it('that was refused stays as customers know it', async () => {
    const before = await seen()
    // Set before the form is submitted, so that the review it meets ends in refusal.
    await refuseReviews('头像看不清')
    await submit({ table_id: 1 })
    server.pass(review)
    expect((await audits(9))[0]).toMatchObject({ remark: '头像看不清', content: { name: form.name } })
    expect(await seen()).toEqual(before)
  })

  // Each case breaks one rule. The title has 8 characters where 7 are allowed, and technician 4
  // does not work in shop 1.
  it.each([
    ['without a portrait', { image: '' }],
    ['with a long title', { job: '一二三四五六七八' }],
    ['without years', { working_time: '' }],
    ['of another shop', { table_id: 4 }],
  ])('%s is turned down', async (_case, beside) => {
    expect((await submit(beside)).code).not.toBe(0)
  })

  it('can be put before all others, by the owner alone', async () => {
    // The last one is taken because its move to the front cannot be mistaken for the order that
    // was there before.
    const last = (await seen()).at(-1)!
    expect((await server.post('/lifebeauty/techniciantop', { store_id: 1, id: last.id }, newcomer)).code).not.toBe(0)
    expect((await server.post('/lifebeauty/techniciantop', { store_id: 1, id: last.id }, owner)).code).toBe(0)
    expect((await seen())[0]).toEqual(last)
  })
})

describe('an album', () => {
  const albums = async () => (await server.get('/life_beauty/technician_gallery', { id: 1, limit: 20 })).data.data

  it('is published once, put on top and deleted', async () => {
    const before = await albums()
    const album = { t_id: 1, title: '春天的脸', gallery: ['a.jpg', 'b.jpg'] }
    await server.post('/life_beauty/release_works', album, owner)
    await server.post('/life_beauty/release_works', album, owner)
    // The rest being equal to the old list shows two things: the new album went to the front, and
    // sending it twice added it once.
    const [added, ...others] = await albums()
    expect(added).toMatchObject({ title: album.title, gallery: album.gallery })
    expect(others).toEqual(before)

    // Second before the release, this album stands third by now, and moving it must bring it to
    // the front.
    await server.get('/life_beauty/up_sort', { id: before[1]!.id }, owner)
    expect((await albums())[0]).toEqual(before[1])
    await server.get('/life_beauty/gallery_del', { id: added!.id }, owner)
    expect(await albums()).toHaveLength(before.length)
  })

  it.each(['/life_beauty/up_sort', '/life_beauty/gallery_del'] as const)('%s is for its own shop', async (path) => {
    const before = await albums()
    // Neither caller 0 nor the newcomer may touch the shop's album, and the owner may not touch
    // album 4. The list must come out of all this unchanged.
    for (const as of [0, newcomer]) expect((await server.get(path, { id: before[1]!.id }, as)).code).not.toBe(0)
    expect((await server.get(path, { id: 4 }, owner)).code).not.toBe(0)
    expect(await albums()).toEqual(before)
  })
})
