/*
 * Builds the page of a single diary from its record and from the treatment, clinic, doctor,
 * comments and likes that belong to it. Rows made elsewhere are cut down to named fields before
 * they go out. Averages and recommendations are worked out anew for each request, and nothing is
 * changed in the world.
 */
import type { Diary as DiaryRecord } from '@/api/types/diary'
import { clinics } from '../../records/clinics'
import { commentsOn } from '../../records/comments'
import { aspects, diaryRow, type Diary } from '../../records/diaries'
import { doctors } from '../../records/doctors'
import type { Reader } from '../../records/reader'
import { dateTimeText } from '../../records/times'
import { goodsOnSale, goodsRow, soldOf, treatments, type Treatment } from '../../records/treatments'
import { only } from '../../records/only'
import { isMarked } from '../../records/marks'

/** Treatments of the same project, those of the same clinic first. */
function recommended({ world }: Reader, { goods_id, company_id }: Diary): Treatment[] {
  const about = treatments(world).find(goods_id)
  // The project weighs 2 and the clinic 1, so the sum orders all cases: 3 for both, 2 for the
  // project alone, 1 for the clinic alone, and 0 is left out.
  const nearness = (treatment: Treatment) => Number(treatment.project_id === about?.project_id) * 2 + Number(treatment.company_id === company_id)
  // Between equally near treatments the one sold more often comes first. The diary's own treatment
  // is not recommended.
  return goodsOnSale(world)
    .filter((treatment) => treatment.id !== goods_id && nearness(treatment) > 0)
    .toSorted((one, other) => nearness(other) - nearness(one) || soldOf(other) - soldOf(one))
    .slice(0, 6)
}

/** A diary on its own page. It comes in another shape than it was sent. */
export function diaryInfo(reader: Reader, diary: Diary): DiaryRecord {
  const { world } = reader
  // A list of what may go out: a field added to the row stays inside until it is named here, which
  // is how the vouchers are kept back.
  const row = only(diaryRow(reader, diary), 'id', 'title', 'content', 'images', 'consume_voucher', 'like_num')
  const treatment = treatments(world).find(diary.goods_id)
  const company = clinics(world).find(diary.company_id)
  const doctor = doctors(world).find(diary.doctor_id)
  // An aspect without a score is skipped and does not count as 0, which would pull the average
  // down.
  const given = aspects.flatMap((aspect) => diary.scores[aspect] ?? [])
  // Without scores this is 0 / 0, NaN; the reply checks the length and sends an empty text
  // instead.
  const average = given.reduce((sum, score) => sum + score, 0) / given.length

  // The average goes to the nearest half: 4.5 and 4.0 give 4.25, doubled 8.5, rounded 9, halved
  // '4.5'. Treatment, clinic and doctor are left out of the reply when they are not found.
  return {
    ...row,
    description: row.title,
    ...(treatment && { goods: only(goodsRow(reader, treatment), 'id', 'image_url', 'name', 'sale_num') }),
    ...(company && { company: { name: company.name } }),
    ...(doctor && { doctor: { name: doctor.name } }),
    scores: given.length ? (Math.round(average * 2) / 2).toFixed(1) : '',
    detail: Object.fromEntries(aspects.map((aspect) => [aspect, diary.scores[aspect]?.toFixed(1) ?? ''])),
    recommend_goods: recommended(reader, diary).map((one) => only(goodsRow(reader, one), 'id', 'image_url', 'name', 'sale_price')),
    isLike: Number(isMarked(world, 'like', reader.userId, 'diary', diary.id)),
    commentw: commentsOn(world, 'diary', diary.id).length,
    created_at: dateTimeText(diary.created_at).slice(0, -3),
  }
}
