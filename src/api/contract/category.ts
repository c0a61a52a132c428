/*
 * Types the calls that walk the categories and list the goods, diaries, hospitals and doctors
 * found under them. The lists under `/category` come whole in a `Reply`, while the
 * `/get_category_…_list` calls are paged and sorted, and can be narrowed by project and city.
 */
import type { Category, Figure, ProjectOrCategory, Scheme, Wiki } from '../types/category'
import type { Id, Named } from '../types/common'
import type { DiaryEntry } from '../types/content'
import type { GoodsBrief } from '../types/goods'
import type { Doctor, HospitalEntry } from '../types/hospital'
import type { PageQuery, PagedOnTop, PagedWithMeta, Reply } from './reply'

/**
 * The paged lists of goods, hospitals and doctors send the same fields but are wrapped
 * differently: goods and doctors in `PagedWithMeta`, hospitals in `PagedOnTop`. Code that reads
 * all three must know which wrapper it has. `/category/goods_list` and `/category/diary_list`
 * accept `id` as text alone, so a number has to be converted before the call.
 */
export interface CategoryCalls {
  'POST /category': { gives: Reply<Category[]> }
  'POST /category/next': { gives: Reply }
  'POST /goods/label': { sends: { company_id?: Id; doctor_id?: Id }; gives: Reply<(Named & { count?: number })[]> }
  'GET /goods/project': { sends: { id: Id; type: number }; gives: Reply<ProjectOrCategory> }
  'GET /category/category_three': { gives: Reply<Figure[]> }
  'GET /category/three_list': { sends: { id: Id }; gives: Reply<Scheme[]> }
  'GET /category/goods_list': { sends: { id: string }; gives: Reply<GoodsBrief[]> }
  'GET /category/diary_list': { sends: { id: string }; gives: Reply<DiaryEntry[]> }
  'GET /project/get_wiki': { sends: { id?: Id }; gives: Reply<Wiki> }
  'GET /get_category_goods_list': { sends: PageQuery & { sort: number; project_id?: Id; city_id?: Id }; gives: PagedWithMeta<GoodsBrief> }
  'GET /get_category_company_list': { sends: PageQuery & { sort: number; project_id?: Id; city_id?: Id }; gives: PagedOnTop<HospitalEntry> }
  'GET /get_category_doctor_list': { sends: PageQuery & { sort: number; project_id?: Id; city_id?: Id }; gives: PagedWithMeta<Doctor> }
}
