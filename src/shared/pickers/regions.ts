import { useCascaderAreaData } from '@vant/area-data'

export interface Region {
  text: string
  value: string
  children?: Region[]
}

/** Provinces with their cities and, at three levels, districts. Codes are the administrative ones. */
export function regions(levels: 2 | 3): Region[] {
  const provinces: Region[] = useCascaderAreaData()
  if (levels === 3) return provinces
  return provinces.map((province) => ({ ...province, children: province.children?.map(({ text, value }) => ({ text, value })) }))
}
