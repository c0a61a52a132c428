/*
 * Checks the catalogue through its endpoints: the category tree, the clinic lists, what stands
 * under a project, goods labels and the search nearby. Expectations are mostly relations between
 * replies, such as a count and the list it counts, rather than fixed rows, so sample data may grow
 * without breaking them. Each test gets a fresh server, and limits of 100 are meant to bring a
 * whole result on one page.
 */
import { beforeEach, expect, it } from 'vitest'
import { clinics } from '../../records/clinics'
import { treatments } from '../../records/treatments'
import { testServer, type TestServer } from '../../testing'

const xiamen = 350200
/**
 * The fields that the filter checks below look at.
 */
type Row = { name: string; city_name: string; nature: number }
let app: TestServer
beforeEach(() => {
  app = testServer()
})

it('leads from every category of the tree to its children and from every project to its facts', async () => {
  const { data: tree } = await app.post('/category')
  expect(tree.length).toBeGreaterThan(5)
  // The tree has three levels. type 0 asks for a category and must return its children; the
  // entries on the lowest level carry a project_id, which type 1 turns into the project itself.
  for (const category of tree) {
    const { data } = await app.get('/goods/project', { id: category.id, type: 0 })
    // The type is sent as a number but comes back as text. Children have project_id 0, as they are
    // categories and not projects.
    expect(data).toMatchObject({ type: '0', name: category.name, data: category.child.map(({ id }) => ({ id, project_id: 0 })) })
    for (const entry of category.child.flatMap(({ child }) => child)) {
      const project = await app.get('/goods/project', { id: entry.project_id, type: 1 })
      expect(project.data).toMatchObject({ type: '1', data: { id: entry.project_id } })
      expect(entry.bgimg).toMatch(/^#/)
    }
  }
  // A number outside the tree is refused instead of giving an empty list.
  expect((await app.get('/goods/project', { id: 99_999, type: 0 })).code).toBe(1)
})

it.each([
  ['of one city', { city_id: xiamen }, (row: Row) => row.city_name === '厦门市'],
  ['of one kind', { city_id: 0, nature: 5 }, (row: Row) => row.nature === 5],
  ['by name', { city_id: 0, keyword: '上海' }, (row: Row) => row.name.includes('上海')],
])('lists clinics %s', async (_, query, fits) => {
  const { data, meta } = await app.post('/company/list', { ...query, sort: 3, limit: 100 })
  // Without this the check with every would also pass for an empty list.
  expect(data.length).toBeGreaterThan(1)
  // Equal only if the whole result fits on the page, so the filter is checked on each hit and not
  // just on the first ones.
  expect(data.length).toBe(meta?.total)
  expect(data.every(fits)).toBe(true)
  // sort 3 means best score first. toSorted works on a copy, so the order received is compared
  // with the order expected.
  expect(data.map(({ scores }) => scores)).toEqual(data.map(({ scores }) => scores).toSorted((one, other) => other - one))
})

it('finds clinics by what they treat, not only by their names', async () => {
  const { data } = await app.post('/company/list', { city_id: xiamen, keyword: '口腔', limit: 100 })
  expect(data.some(({ name }) => name.includes('口腔'))).toBe(true)
  // At least one hit lacks the word in its name, so it must have been found by something else.
  expect(data.some(({ name }) => !name.includes('口腔'))).toBe(true)
  expect((await app.post('/company/list', { keyword: '没有这种机构' })).data).toEqual([])
})

it('pages through all clinics once, in the order of the first page', async () => {
  // The first reply carries in glArr the numbers of the whole result in order.
  const first = await app.post('/company/list', { city_id: 0, sort: 1, limit: 10, page: 1 })
  const rows = [...first.data]
  for (let page = 2; page <= (first.meta?.last_page ?? 0); page++) {
    // Later pages hand that list back, and their replies don't repeat it.
    const { data, glArr } = await app.post('/company/list', { city_id: 0, sort: 1, limit: 10, page, glArr: first.glArr })
    expect(glArr).toBeUndefined()
    rows.push(...data)
  }
  // Rows repeated across pages would make the set smaller than the total; the next check also
  // catches a changed order.
  expect(new Set(rows.map(({ id }) => id)).size).toBe(first.meta?.total)
  expect(rows.map(({ id }) => id)).toEqual(first.glArr)
})

it('recommends the nearest other clinics of the city', async () => {
  // Clinic 1 is the one being looked at, so it must not recommend itself.
  const { data } = await app.get('/company/recommend', { id: 1, city_id: xiamen, lat: 24.488968, lng: 118.116472 })
  expect(data.length).toBeGreaterThan(0)
  expect(data.every(({ id }) => id !== 1 && clinics(app.world).find(id)?.city_id === xiamen)).toBe(true)
  // Both lists show them among their own
  const [found] = (await app.get('/get_category_company_list', { project_id: 1, city_id: xiamen, limit: 1 })).data
  const [listed] = (await app.post('/company/list', { limit: 1 })).data
  // Takes the two fields out that recommendations need not have; card keeps the rest.
  const { goodTwo, doctors_count, ...card } = listed!
  // Compares names of fields, not values: a recommended clinic must have those of both lists.
  expect(Object.keys(data[0]!)).toEqual(expect.arrayContaining([...Object.keys(found!), ...Object.keys(card)]))
})

it('shows under a project its goods, who sells them and who performs them', async () => {
  const query = { project_id: 1, city_id: xiamen, limit: 100 }
  const goods = (await app.get('/get_category_goods_list', query)).data
  const sellers = (await app.get('/get_category_company_list', query)).data
  const doctors = (await app.get('/get_category_doctor_list', query)).data
  // Removes repeats and sorts by number, so two lists can be compared whatever their order.
  const sorted = (ids: number[]) => Array.from(new Set(ids)).toSorted((one, other) => one - other)
  // The records behind the listed goods are the reference: their clinics must be the sellers, and
  // their doctors the ones listed.
  const sold = goods.flatMap(({ id }) => treatments(app.world).find(id) ?? [])
  expect(goods.length).toBeGreaterThan(3)
  expect(sorted(sellers.map(({ id }) => id))).toEqual(sorted(sold.map(({ company_id }) => company_id)))
  expect(sorted(doctors.map(({ id }) => id))).toEqual(sorted(sold.flatMap(({ doctor_ids }) => doctor_ids)))
  // The goods nested under the sellers add up to the goods list, so none is lost or shown twice in
  // the sum.
  expect(sellers.flatMap((seller) => seller.goods)).toHaveLength(goods.length)
})

// Runs once for a clinic and once for a doctor. The count on a label must equal the length of the
// list that opens with its id as category_id.
it.each([{ company_id: 1 }, { doctor_id: 1 }])('labels the goods of %o, and each label finds as many as it counts', async (seller) => {
  const { data: labels } = await app.post('/goods/label', seller)
  expect(labels.length).toBeGreaterThan(0)
  for (const { id, count } of labels) {
    const found = await app.get('/get_goods_list', { ...seller, category_id: id, limit: 100 })
    expect(found.data).toHaveLength(count)
  }
})

it('finds the clinics around a place, the nearest first, and those of the city without one', async () => {
  const near = await app.post('/v1/company/nearby', { latitude: 24.4798, longitude: 118.0894, page: 1, per_page: 30 })
  // Distances are converted to numbers first, because sorting them as text would put 10 before 2.
  const distances = near.data.map(({ distance }) => Number(distance))
  expect(distances.filter((away) => away < 0.8).length).toBeGreaterThan(2)
  expect(distances).toEqual(distances.toSorted((one, other) => one - other))
  // A total equal to the rows received shows that the one page holds the whole result.
  expect(near).toMatchObject({ total: near.data.length, current_page: 1, last_page: 1 })

  // Without coordinates there is nothing to measure from, so the city decides and distance is
  // missing from the rows.
  const unplaced = await app.post('/v1/company/nearby', { city_id: 110100 })
  expect(unplaced.data.length).toBeGreaterThan(0)
  expect(unplaced.data.every(({ name, distance }) => name.startsWith('北京') && distance === undefined)).toBe(true)
})
