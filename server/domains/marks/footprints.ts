/*
 * Keeps what a member has looked at and lists it by day. `rowOf` is the centre: for each kind it
 * finds the object and writes its row, and its keys decide which kinds are accepted at all.
 * Reading pages the stored footprints and groups their rows under day labels. Saving takes what a
 * phone collected before signing in, checks each entry, and stores those for which a row can be
 * written.
 */
import type { Visited } from '@/api/types/home'
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pageOf, refuse } from '../../frame/reply'
import { articleFor, articleRow } from '../../records/articles'
import { clinics } from '../../records/clinics'
import { clinicRow } from '../../records/clinic-rows'
import { diaryFor, diaryRow } from '../../records/diaries'
import { doctors } from '../../records/doctors'
import { doctorRow } from '../../records/doctor-rows'
import { inFlashSale } from '../../records/flash-sale'
import { footprintOf, footprintsOf, leaveFootprint, type Footprint, type FootprintKind } from '../../records/footprints'
import { groupBuys } from '../../records/group-buys'
import type { Reader } from '../../records/reader'
import { serviceRow, services, shopRow, shops } from '../../records/shops'
import { without, type Table } from '../../records/table'
import { dateText, yearOf } from '../../records/times'
import { goodsCard, goodsRow, treatments } from '../../records/treatments'
import type { World } from '../../world'
import { only } from '../../records/only'

/**
 * Undefined means that the object is gone or not to be found by this reader.
 */
type RowOf<Row> = (reader: Reader, id: number) => Row | undefined

/**
 * Joins a lookup and a writer into one function, so no writer has to deal with a missing object.
 */
const written =
  <Found, Row>(find: (reader: Reader, id: number) => Found | undefined, write: (reader: Reader, found: Found) => Row): RowOf<Row> =>
  (reader, id) => {
    const found = find(reader, id)
    return found && write(reader, found)
  }

/**
 * The same for objects that come straight from a table by id. Articles and diaries use `written`
 * with their own lookups, which take the reader and not just the world.
 */
const rowsFrom = <Found extends { id: number }, Row>(table: (world: World) => Table<Found>, write: (reader: Reader, found: Found) => Row) =>
  written(({ world }, id) => table(world).find(id), write)

/**
 * The mapped type demands an entry for each kind in `Visited`, with the row the app expects for
 * it. Adding a kind there without a writer here doesn't compile.
 */
const rowOf: { [Kind in keyof Visited]: RowOf<Visited[Kind]> } = {
  [footprintOf.goods]: rowsFrom(treatments, (reader, treatment) => ({ ...goodsCard(reader, treatment), ...only(goodsRow(reader, treatment), 'distance') })),
  [footprintOf.post]: written(articleFor, (reader, article) =>
    only(
      articleRow(reader, article),
      ...([
        'id',
        'type',
        'title',
        'puretext',
        'images',
        'projects.name',
        'browse_num',
        'like_num',
        'updated_at',
        'is_follows',
        'video_type',
        'video',
        'video_url',
      ] as const),
      ...(['video_play_num', 'creator_id', 'creator', 'company_id', 'company', 'doctor_id', 'doctor', 'media_id', 'media'] as const),
    ),
  ),
  [footprintOf.hospital]: rowsFrom(clinics, (reader, clinic) =>
    only(clinicRow(reader, clinic), 'id', 'logo', 'name', 'grade', 'new_scores', 'show_reserve_num', 'doctor_count', 'address', 'distance'),
  ),
  [footprintOf.doctor]: rowsFrom(doctors, (reader, doctor) => ({ ...without(doctorRow(reader, doctor), 'projects'), new_star: doctor.star })),
  [footprintOf.shopGoods]: rowsFrom(services, (reader, service) =>
    only(serviceRow(reader, service), 'id', 'image_url', 'name', 'store_name', 'sale_price', 'is_deleted', 'is_sale'),
  ),
  [footprintOf.shop]: rowsFrom(shops, (reader, shop) => only(shopRow(reader, shop), 'id', 'image_url', 'name', 'star', 'address')),
  [footprintOf.diary]: written(diaryFor, (reader, diary) => only(diaryRow(reader, diary), 'id', 'content', 'images', 'consume_voucher')),
}

/**
 * Takes a number, so NaN from unreadable input is simply no key of `rowOf` and is turned down.
 */
const isKind = (type: number): type is FootprintKind => type in rowOf

/** "5月20日", with the year when it is another one. */
function dayOf(world: World, at: number): string {
  // `Number` drops leading zeros: 05 and 07 become "5月7日".
  const [year, month, day] = dateText(at).split('-').map(Number)
  return `${year === yearOf(world.now()) ? '' : `${year}年`}${month}月${day}日`
}

type Entry = Visited[keyof Visited]

/** The rows of one page under their days. */
function byDay(reader: Reader, footprints: Footprint[]): Record<string, Entry[]> | [] {
  const days: Record<string, Entry[]> = {}
  for (const { kind, object_id, at } of footprints) {
    // Days are opened only when a row exists, so a day whose objects are all gone doesn't appear
    // as an empty heading. Labels aren't whole numbers, so the object keeps them in the order in
    // which the footprints arrive.
    const row = rowOf[kind](reader, object_id)
    if (row) (days[dayOf(reader.world, at)] ??= []).push(row)
  }
  // The app knows an empty page by its list
  return Object.keys(days).length ? days : []
}

/** What a guest's phone kept, checked: it may say anything. */
function readKept(world: World, kept: unknown): Footprint[] {
  if (typeof kept !== 'object' || kept === null) return []
  const { type, object_id, create_time } = kept as Record<string, unknown>
  const kind = Number(type)
  // The phone sends seconds, the world counts milliseconds. A missing or unreadable time becomes
  // NaN, which fails `at > 0` below.
  const at = Number(create_time) * 1000
  // A time in the future is pulled back to now; otherwise a wrong clock would keep the entry on
  // top. `object_id` is not checked here, since the caller looks for its row.
  return isKind(kind) && at > 0 ? [{ kind, object_id: Number(object_id), at: Math.min(at, world.now()) }] : []
}

/** Goods in a campaign have a number of their own; people look for the treatment again. */
const treatmentBehind = (world: World, id: number) => (groupBuys(world).find(id) ?? inFlashSale(world, id)?.goods)?.goods_id ?? id

/**
 * Bounds the work of one request, as each entry costs at least a lookup; entries beyond it are
 * ignored.
 */
const mostAtOnce = 1000

export const footprints = [
  get(
    '/my/footmark',
    signedIn((call) => {
      const { world, userId, params } = call
      const kind = params.number('type')
      if (!isKind(kind)) return refuse('没有此类足迹')
      // Pages count footprints, not days, so one day can be split between two pages.
      const { rows, ...paging } = pageOf(footprintsOf(world, userId, kind), params)
      return ok({ ...paging, data: byDay(call, rows) })
    }),
  ),

  post(
    '/save/footmark',
    signedIn((call) => {
      const { world, userId, params } = call
      for (const { kind, object_id: kept, at } of params
        .list('list')
        .slice(0, mostAtOnce)
        .flatMap((kept) => readKept(world, kept))) {
        // Translated before the check and the saving, so a campaign's goods and its treatment
        // share one footprint. Other kinds keep their id.
        const object_id = kind === footprintOf.goods ? treatmentBehind(world, kept) : kept
        // The row is built just to learn whether the object exists; an unknown id is skipped
        // without failing the rest of the list.
        if (rowOf[kind](call, object_id)) leaveFootprint(world, userId, kind, object_id, at)
      }
      return ok()
    }),
  ),
]
