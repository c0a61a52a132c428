/*
 * Assembles the reply for one treatment's page from the treatment itself and the records it points
 * to: project, clinic, doctors and coupons. The common row supplies the fields shared with lists,
 * and the rest is added around it. A missing project, clinic or doctor does not fail the page; its
 * part is undefined or left out. The caller must have checked the treatment beforehand, since
 * nothing is refused here.
 */
import { briefOfClinic, clinics } from '../../records/clinics'
import { couponSummary } from '../../records/coupons'
import { doctors } from '../../records/doctors'
import { doctorRow } from '../../records/doctor-rows'
import { isMarked } from '../../records/marks'
import { clinicOffers } from '../../records/offers'
import { only } from '../../records/only'
import { projectNames, projects } from '../../records/projects'
import type { Reader } from '../../records/reader'
import { goodsRow, type Treatment } from '../../records/treatments'

/** Everything that a treatment's own page shows. */
export function goodsInfo(reader: Reader, treatment: Treatment) {
  const { world, userId } = reader
  const row = goodsRow(reader, treatment)
  const project = projects(world).find(treatment.project_id)
  return {
    ...only(row, 'id', 'name', 'gallery', 'show_reserve_num', 'distance', 'is_sale'),
    desc: treatment.desc,
    favorite: Number(isMarked(world, 'favorite', userId, 'treatment', treatment.id)),
    projects: projectNames(world, [treatment.project_id]),
    video: treatment.video,
    video_img: treatment.video_img,
    skus: treatment.skus.map((sku) => ({ ...sku, image_url: row.image_url })),
    company: companyOf(reader, treatment),
    doctors: treatment.doctor_ids.flatMap((id) => {
      const doctor = doctors(world).find(id)
      // An id without a doctor is dropped, so the page may show fewer doctors than the treatment
      // names.
      if (!doctor) return []
      const found = doctorRow(reader, doctor)
      return [{ ...only(found, 'id', 'avatar', 'name', 'projects'), case_num: found.show_reserve_num }]
    }),
    quick_wiki: project && { name: project.name, applicable: project.detail.applicable.join('、') },
    countCouponInfo: couponSummary(clinicOffers(world, treatment.id)),
    service_process: steps(treatment),
  }
}

function companyOf(reader: Reader, treatment: Treatment) {
  const clinic = clinics(reader.world).find(treatment.company_id)
  // The page is still served without its clinic; `company` is then undefined.
  if (!clinic) return undefined
  return {
    ...only(briefOfClinic(reader, clinic), 'id', 'name', 'logo', 'address', 'is_audit'),
    star: clinic.scores,
    milieus: clinic.milieus,
    service: clinic.service,
    effect: clinic.effect,
    major: clinic.professions,
    gallery: clinic.gallery,
    shopping_notice: treatment.shopping_notice,
  }
}

const steps = ({ skus }: Treatment) => {
  // One sku with a deposit above zero is enough to show the deposit steps for the whole treatment.
  // A missing `reserve_price` becomes NaN, and NaN > 0 is false, so such a sku counts as having
  // none.
  const deposit = skus.some(({ reserve_price }) => Number(reserve_price?.a) > 0)
  const list = deposit
    ? ['在线支付预约金，获得预约码', '电话确认到院时间', '到院出示预约码，医师面诊', '支付尾款，开始治疗']
    : ['在线下单，获得预约码', '电话确认到院时间', '到院出示预约码，医师面诊', '到院付款，开始治疗']
  // The steps go out as ready HTML. They are fixed texts from above, so nothing in them needs
  // escaping.
  return `<ol>${list.map((step) => `<li>${step}</li>`).join('')}</ol>`
}
