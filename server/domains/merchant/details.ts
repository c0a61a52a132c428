/*
 * Shows a shop's details to its owner in the shape of the edit form, and takes changes back for
 * review. recordOf turns stored names into the ids of choices and detailsIn turns sent ids into
 * names again, so a change to one needs its counterpart in the other. The join endpoint doesn't
 * write to the shop: it files a submission, whose progress the other two endpoints report.
 */
import type { StoreChange, StoreFields } from '@/api/types/shop'
import { get, post, type Call, type FieldOf } from '../../frame/endpoints'
import type { Read } from '../../frame/params'
import { ok, pagedInside, pageOf, prepared, refuse, withRows } from '../../frame/reply'
import { findCategory, shopCategories } from '../../records/categories'
import { chosenBy, dayChoices, detailsOf, facilityChoices, paymentChoices, shopSubmissions, type ShopDetails } from '../../records/shop-details'
import { forOwner } from '../../records/shop-owners'
import { businessHours, type Shop } from '../../records/shops'
import { reviewTabs, type Submission } from '../../records/submissions'
import { dateTimeText } from '../../records/times'

const categoryOf = ({ cate_id }: Pick<ShopDetails, 'cate_id'>) => findCategory(cate_id, shopCategories)

/** The record as its owner edits it. */
function recordOf(shop: Shop) {
  // These three are taken out of the spread because the form gets them in another shape, with ids
  // and names side by side.
  const { facilities, consumes, cate_id, ...details } = detailsOf(shop)
  const [services, payments] = [chosenBy(facilityChoices, facilities), chosenBy(paymentChoices, consumes)]
  const category = categoryOf({ cate_id })
  // The province is the city's number with its last four digits cleared: 350200 divided by 10,000
  // rounds down to 35, which gives 350000. consumes is false rather than an object when no way of
  // paying is chosen.
  return {
    id: shop.id,
    ...details,
    cate: { id: category?.id ?? 0, name: category?.name ?? '' },
    province: Math.floor(shop.city_id / 10_000) * 10_000,
    city: shop.city_id,
    area: shop.area_id,
    busStr: businessHours(shop),
    business_days: { values: shop.business_days },
    facilities: { name: services.map(({ name }) => name).join(), values: services.map(({ value }) => value) },
    facilitieNames: services,
    consumes: payments.length > 0 && { values: payments.map(({ value }) => value) },
    consumeNames: payments,
  }
}

type ChoiceField = 'business_days' | 'facilities' | 'consumes'
/**
 * Text that isn't a number becomes NaN, which equals no choice and so drops out in the filters
 * below.
 */
const codes = ({ params }: Call<ChoiceField>, field: ChoiceField) => params.list(field).map(Number)
/**
 * Hours need two digits: "09:30" passes, "9:30" and "24:00" don't. The fixed width is what allows
 * times to be compared as text further down.
 */
const isTime = (text: string) => /^([01]\d|2[0-3]):[0-5]\d$/.test(text)

/** Words beside the ids that count, and the region, which the place on the map tells as well. */
type Unread = 'cate' | 'busStr' | 'facilitieNames' | 'province' | 'city' | 'area'

/** What was sent, or what is wrong with it. */
function detailsIn(call: Call<FieldOf<'POST /lifebeauty/join'>>): ShopDetails | string {
  // The result is either the complete details or the text of the first fault, and the caller tells
  // them apart by typeof.
  const { params } = call
  // Goes through the choices rather than the sent ids, so unknown and repeated ids vanish and the
  // names keep the order of the choices. Where 5 is a choice and 99 isn't, sending 5, 5 and 99
  // gives one name. The days below are picked in the same way.
  const namesOf = (choices: typeof facilityChoices, field: ChoiceField) =>
    choices.filter(({ value }) => codes(call, field).includes(value)).map((choice) => choice.name)
  const sent = {
    name: params.text('name'),
    logo: params.text('logo'),
    image_url: params.text('image_url'),
    cate_id: params.number('cate_id'),
    mobile: [params.text('mobile')],
    address: params.text('address'),
    lat: params.number('lat'),
    lng: params.number('lng'),
    business_days: dayChoices.map(({ value }) => value).filter((day) => codes(call, 'business_days').includes(day)),
    business_star: params.text('business_star'),
    business_end: params.text('business_end'),
    facilities: namesOf(facilityChoices, 'facilities'),
    consumes: namesOf(paymentChoices, 'consumes'),
  } satisfies Read<Omit<StoreFields, Unread>>
  const { business_star, business_end } = sent
  if (!sent.name) return '商品名称未填写'
  if (!sent.logo) return '店铺头像未填写'
  if (!sent.image_url) return '店铺主图不能为空'
  if (!categoryOf(sent)) return '店铺品类未填写'
  // The list holds one element even when no number was sent, so its text is tested and not its
  // length.
  if (!sent.mobile[0]) return '店铺电话未填写'
  if (!sent.address) return '店铺地址未填写'
  // Opening must come before closing on the same day: "09:30" to "21:00" passes, while "22:00" to
  // "02:00" and two equal times are turned down.
  if (!sent.business_days.length || !isTime(business_star) || !isTime(business_end) || business_star >= business_end) return '营业时间未填写'
  return sent.facilities.length ? sent : '特色服务未填写'
}

/**
 * The category's name is looked up on reading, as the submission stores its id alone. A submission
 * without an approval time leaves approve_at undefined instead of formatting an empty time as a
 * date.
 */
const submissionRow = ({ id, content, remark, created_at, approve_at }: Submission<ShopDetails>): StoreChange => ({
  id,
  content: {
    name: content.name,
    cate: categoryOf(content)?.name ?? '',
    mobile: content.mobile[0] ?? '',
    address: content.address,
    busStr: businessHours(content),
    facilitieNames: content.facilities.join(),
  },
  remark,
  created_at: dateTimeText(created_at),
  approve_at: approve_at ? dateTimeText(approve_at) : undefined,
})

/** The shop's own details: how they stand, and what becomes of their changes. */
export const detailEndpoints = [
  get(
    '/lifebeauty/storeedit',
    forOwner(({ world, shop }) => ok({ ...recordOf(shop), approves: shopSubmissions.isWaiting(world, shop.id, shop.id) })),
  ),
  post(
    '/lifebeauty/join',
    forOwner((call) => {
      const { world, params, shop } = call
      if (params.number('prepare') === 1) {
        return ok({
          cate_id: shopCategories.map(({ id, name }) => ({ id, name })),
          business_days: dayChoices,
          facilities: facilityChoices,
          consumes: paymentChoices,
        })
      }
      const content = detailsIn(call)
      if (typeof content === 'string') return refuse(content)
      // The record under change is the shop itself, so its id stands for both store and table;
      // storeedit asks isWaiting with the same pair. A falsy answer from file means that a change
      // is already waiting.
      return shopSubmissions.file(world, { store_id: shop.id, table_id: shop.id, content }) ? ok() : refuse('已存在审核记录')
    }),
  ),
  get(
    '/lifebeauty/storeapprovelist',
    forOwner(({ world, params, shop }) => {
      if (params.number('prepare') === 1) return prepared({ status: reviewTabs })
      // Filtered by status before paging, so the page and its totals describe the chosen tab.
      const page = pageOf(
        shopSubmissions.of(world, shop.id).filter(({ status }) => status === params.number('status')),
        params,
      )
      return pagedInside(withRows(page, submissionRow))
    }),
  ),
]
