import { ref } from 'vue'
import { companyRecommend } from '@/api/hospital'
import { categoryCompanyList, categoryDoctorList, categoryGoodsList } from '@/api/project-wiki'
import type { HttpReply } from '@/api/request'
import type { Id } from '@/api/types/common'
import type { GoodsBrief } from '@/api/types/goods'
import type { Doctor, HospitalEntry } from '@/api/types/hospital'
import { currentCity, whereabouts } from '@/shared/location/record'
import { usePagedList, type PagedReply } from '@/shared/loading/use-paged-list'

export const offerTabs = [
  { type: 1, name: '商品', skeleton: 'row' },
  { type: 2, name: '机构', skeleton: 'offers' },
  { type: 3, name: '医生', skeleton: 'offers' },
] as const
type OfferTab = (typeof offerTabs)[number]['type']

/** One of the three, as the open tab has it. */
export interface Offer {
  id: Id
  goods?: GoodsBrief
  clinic?: HospitalEntry
  doctor?: Doctor
}

type Page = PagedReply & { data: Offer[] }

/** Recommendations are an extra: the list does without them. */
async function recommended(): Promise<HospitalEntry[]> {
  const reply = await companyRecommend({ id: 3, city_id: currentCity().code, ...whereabouts() }).catch(() => undefined)
  return reply?.data.data ?? []
}

/** Who sells a project, who offers it, who performs it. After the first clinics stand some that are recommended. */
export function useOffers(project: () => Id | undefined) {
  const tab = ref<OfferTab>(2)
  let extra: HospitalEntry[] = []

  const list = usePagedList(
    async (page): Promise<HttpReply<Page>> => {
      const query = { page, sort: 1, limit: 10, project_id: project(), city_id: currentCity().code }
      if (tab.value === 1) {
        const reply = await categoryGoodsList(query)
        return { ...reply, data: { ...reply.data, data: (reply.data.data ?? []).map((goods) => ({ id: goods.id, goods })) } }
      }
      if (tab.value === 3) {
        const reply = await categoryDoctorList(query)
        return { ...reply, data: { ...reply.data, data: (reply.data.data ?? []).map((doctor) => ({ id: doctor.id, doctor })) } }
      }
      const [reply, others] = await Promise.all([categoryCompanyList(query), page === 1 ? recommended() : extra])
      extra = others
      const found = reply.data.data ?? []
      const isIn = (clinics: HospitalEntry[], { id }: HospitalEntry) => clinics.some((other) => other.id === id)
      const shown = page === 1 ? [...found, ...others.filter((clinic) => !isIn(found, clinic))] : found.filter((clinic) => !isIn(others, clinic))
      return { ...reply, data: { ...reply.data, data: shown.map((clinic) => ({ id: clinic.id, clinic })) } }
    },
    { immediate: false },
  )

  function choose(next: OfferTab) {
    if (next === tab.value) return
    tab.value = next
    void list.restart()
  }

  return { tab, list, choose }
}
