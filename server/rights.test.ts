import { expect, it } from 'vitest'
import { endpoints } from './domains'
import { Params } from './frame/params'
import { accountOf, allAccounts, redeemer } from './records/accounts'
import { addPartner, partnerOf } from './records/partners'
import { shops } from './records/shops'
import { walletOf } from './records/wallets'
import { testServer, type TestServer } from './testing'

type Row = Record<string, unknown>

/** A member, a city partner and the owner of a shop. */
const owners = [1, 2, 3]
/** Has everybody's rights, but elsewhere: runs another shop, is a partner without clients, and stands at another clinic's counter. */
const stranger = 79

/** What forms check before they look for the record that they change. */
const form: Row = {
  page: 1,
  limit: 100,
  name: '某人',
  receiver_name: '某人',
  region: '福建省/厦门市/思明区',
  district_code: '350203',
  wx_num: 'wx',
  source_method: '微信',
  ...Object.fromEntries(['mobile', 'receiver_mobile', 'telphone', 'phone', 'user_phone'].map((name) => [name, '13900000000'])),
  // These ask for less than the whole answer
  ...Object.fromEntries(['prepare', 'keyword', 'search', 'city_id', 'use_status'].map((name) => [name, undefined])),
}

/** Calls every endpoint. Whatever else it reads from the call is this id. */
async function callAll({ world }: TestServer, userId: number, ids: Iterable<number>, hear: (path: string, reply: string) => void) {
  for (const { path, atRoot, handler } of endpoints) {
    if (atRoot || /login|logout|register|password/i.test(path)) continue
    for (const type of [undefined, 1, 2]) {
      for (const id of ids) {
        let isAsked = false
        const all = new Proxy({ ...form, type } as Row, {
          get(known, name: string) {
            if (name in known) return known[name]
            isAsked = true
            return String(id)
          },
        })
        hear(path, JSON.stringify(await handler({ world, userId, params: new Params(all), token: '', origin: '' })))
        if (!isAsked) break
      }
    }
  }
}

/** Everything in the server's memory that one of the owners keeps there. */
function* belongings(value: unknown, table: number, seen = new Set<unknown>()): Generator<{ table: number; row: Row }> {
  if (typeof value !== 'object' || value === null || seen.has(value)) return
  seen.add(value)
  const row = value as Row
  const owner = Number(row.user_id ?? row.creator_id ?? row.partner_id)
  if ('id' in row && (owners.includes(owner) || 'customer_id' in row || 'intention_order_id' in row)) yield { table, row }
  for (const inner of value instanceof Map ? value.values() : Object.values(value)) yield* belongings(inner, table, seen)
}
const memory = ({ world }: TestServer) => Array.from(world.records.values()).flatMap((records, table) => [...belongings(records, table)])

const secret = '‹secret›'

/** Marks what people wrote, their numbers and their codes. */
function markSecrets(row: Row) {
  for (const [name, value] of Object.entries(row)) if (typeof value === 'string' && /\p{Script=Han}|^\d{11,12}$/u.test(value)) row[name] = value + secret
}

const isPublic = (row: Row) => ['object_id', 'acreply', 'business_days'].some((name) => name in row)

it('nobody sees or changes what is another’s, whatever they ask for', async () => {
  const app = testServer()
  const { world } = app
  // Many records only come to be when somebody asks for them
  for (const owner of owners) await callAll(app, owner, [0], () => {})
  const card = { true_name: '禾子', id_number: '', card_number: '62220000000', bank: '' }
  Object.assign(walletOf(world, 'partner', 2), { id: 1, user_id: 2, card })
  Object.assign(walletOf(world, 'shop', 1), { id: 1, user_id: 3, card })

  const kept = memory(app)
  for (const { row } of kept.filter(({ row }) => !isPublic(row))) {
    if ('is_audit' in row) row.is_audit = 0
    if ('is_private' in row) row.is_private = 1
    if ('read' in row) row.read = 0
    for (const part of [row, row.buyer, row.receiver, row.card, row.messages, row.follows].flat()) if (part) markSecrets(part as Row)
  }
  const before = kept.map(({ row }) => JSON.stringify(row))
  // One of each kind
  const ids = new Set(new Map(kept.map(({ table, row }) => [`${table} ${String(row.kind)}`, Number(row.id)])).values())

  Object.assign(accountOf(world, stranger)!, { type: redeemer, company_id: 40 })
  addPartner(world, stranger, 0, partnerOf(world, 2)!.profile, '')

  const published = shops(world).all.flatMap(({ mobile }) => mobile)
  const numbers = new Set(allAccounts(world).flatMap(({ id, mobile }) => (id === stranger || published.includes(mobile) ? [] : mobile)))
  const told = new Set<string>()
  const listen = (path: string, reply: string) => {
    if (reply.includes(secret) || reply.match(/1\d{10}/g)?.some((number) => numbers.has(number))) told.add(path)
  }
  for (const caller of [0, stranger]) await callAll(app, caller, ids, listen)
  expect([...told]).toEqual([])

  const left = new Set(memory(app).map(({ row }) => row))
  expect(kept.filter(({ row }, index) => !left.has(row) || JSON.stringify(row) !== before[index])).toEqual([])

  // The owners do hear all that
  for (const owner of owners) await callAll(app, owner, [1], listen)
  expect(told.size).toBeGreaterThan(20)
}, 60_000)
