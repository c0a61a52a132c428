/*
 * Turns what a member sends into a stored diary. subjectOf looks up the records that the ids name
 * and makes sure that they agree, scoresIn tidies the scores, and the endpoint adds the diary once
 * all checks have passed. The payment waits: reward is handed to review and runs on approval, so a
 * diary that was refused, or deleted before its review, earns nothing.
 */
import type { DiaryScores } from '@/api/types/diary'
import { post, signedIn, type Call } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { bookDewbit } from '../../records/dewbit'
import { clinics } from '../../records/clinics'
import { aspects, diaries, type Diary } from '../../records/diaries'
import { doctors } from '../../records/doctors'
import { htmlOf, plainText } from '../../records/texts'
import { treatments } from '../../records/treatments'
import { hadTreatments, relation } from './relations'
import { review } from './review'

/** Everything that the diary is about, with the clinic where it all belongs; a text says what is wrong with it. */
function subjectOf({
  world,
  userId,
  params,
}: Call<'company_id' | 'doctor_id' | 'goods_id' | 'order_id' | 'type'>): Pick<Diary, 'order_id' | 'goods_id' | 'company_id' | 'doctor_id'> | string {
  const orderId = params.number('order_id')
  // The search covers only treatments that this member has used, so the order of somebody else
  // ends in the same refusal as an unused one.
  const order = orderId ? hadTreatments(world, userId).find(({ id }) => id === orderId) : undefined
  // Goods that were sent win over those of the order; 0 counts as not sent.
  const goods = treatments(world).find(params.number('goods_id') || (order?.offer.goods_id ?? 0))
  const doctor = doctors(world).find(params.number('doctor_id'))
  // The clinic comes from what was sent, else from the goods, else from the doctor. Goods of
  // clinic 3 with a doctor of clinic 5 give clinic 3, and the doctor then fails the check below.
  const company = clinics(world).find(params.number('company_id') || (goods?.company_id ?? doctor?.company_id ?? 0))

  // The type picks the one record that must exist. A type outside relation, such as 9, picks
  // undefined and is refused as well, while 0 asks for nothing.
  const named = { [relation.order]: order, [relation.goods]: goods, [relation.clinic]: company, [relation.doctor]: doctor }[params.number('type')]
  if (params.number('type') > 0 && !named) return '关联的内容不存在'
  if (orderId && !order) return '该订单还没有使用'
  if ((goods && goods.company_id !== company?.id) || (doctor && doctor.company_id !== company?.id)) return '所选的商品或医生不属于该机构'
  // 0 stands for whatever the diary does not name.
  return { order_id: order?.id ?? 0, goods_id: goods?.id ?? 0, company_id: company?.id ?? 0, doctor_id: doctor?.id ?? 0 }
}

/**
 * Scores go in half steps from 0 to 5: 4.3 doubles to 8.6, rounds to 9 and gives 4.5, while 7 is
 * held at 5. An aspect that was not sent stays out instead of scoring 0.
 */
const scoresIn = ({ params }: Call<keyof DiaryScores>): Diary['scores'] =>
  Object.fromEntries(
    aspects.filter((aspect) => params.has(aspect)).map((aspect) => [aspect, Math.min(Math.max(Math.round(params.number(aspect) * 2) / 2, 0), 5)]),
  )

/** As the task promises: for a public diary with a picture and some words, a little more for one about an order. */
function reward({ world, userId }: Call, diary: Diary) {
  if (diary.is_private || !diary.images.length || plainText(diary.content).length < 50) return
  // The amount is also kept on the diary itself, beside the booking.
  diary.earned = diary.order_id ? 50 : 30
  bookDewbit(world, userId, diary.earned, '写变美日记')
}

export const diaryWriting = [
  post(
    '/diary/create',
    signedIn((call) => {
      const { world, userId, params } = call
      const content = htmlOf(params.text('content'))
      const images = params.texts('images')
      const vouchers = params.texts('consume_voucher')
      // Looked up here, but its refusal waits until the content and the number of pictures have
      // been checked, so the member hears of those first.
      const subject = subjectOf(call)
      if (!content && !images.length) return refuse('请输入内容或请上传图片')
      if (images.length > 9 || vouchers.length > 9) return refuse('最多上传9张图片')
      if (typeof subject === 'string') return refuse(subject)
      // A diary of type 0 needs no voucher.
      if (params.number('type') > 0 && !vouchers.length) return refuse('请上传凭证')

      const written = {
        ...subject,
        creator_id: userId,
        experience_time: params.text('experience_time'),
        postoperative_day: Math.max(params.number('postoperative_day'), 0),
        content,
        images,
        vouchers,
        scores: scoresIn(call),
        is_private: Number(params.number('is_private') === 1),
      }
      const diary = diaries(world).add({
        ...written,
        name: '',
        is_audit: 0,
        audit_note: '审核中',
        earlier_likes: 0,
        created_at: world.now(),
      })
      // subjectOf passes on ids only, so the order is looked up again. It is marked at once,
      // without waiting for the review.
      const order = hadTreatments(world, userId).find(({ id }) => id === subject.order_id)
      if (order) order.has_diary = true
      review(world, diaries(world), diary, userId, '日记', () => reward(call, diary))
      return ok()
    }),
  ),
]
