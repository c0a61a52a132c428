import type { Id, Named } from './common'
import type { DiaryEntry } from './diary'
import type { GoodsBrief } from './goods'
import type { Doctor, HospitalEntry } from './hospital'
import type { PageQuery, PagedOnTop, PagedWithMeta, Reply } from './reply'

export interface Category extends Named {
  icon?: string
  child?: ProjectGroup[]
}

export interface ProjectGroup extends Named {
  child?: ProjectEntry[]
}

export interface ProjectEntry extends Named {
  project_id: Id
  /** The colour under the tile. */
  bgimg: string
}

interface ProjectRating {
  /** The usual price range, in words. */
  reference: string
  effectiveness: string
  /** Each names a picture of stars. */
  interest: Id
  safety: Id
  complex: Id
}

export interface ProjectFacts extends Named, ProjectRating {
  desc: string
  data_info?: string[]
}

/** An entry with a `project_id` above 0 is a project, else a category below this one. */
export interface SubCategory extends Named {
  project_id?: number
}

/** `type` "1": `data` is a project; otherwise it is the list of a category's children. */
export type ProjectOrCategory = { type: '1'; name: string; data: ProjectFacts } | { type: '0'; name: string; data?: SubCategory[] }

/** A part of the body in the wiki tab. */
export interface Figure extends Named {
  images: string
  /** 1: a large figure. */
  logo: number
  /** On the first entry: the position of the one to select. */
  status?: number
  child?: Named[]
}

/** A treatment scheme of the wiki tab. */
export interface Scheme extends ProjectRating {
  project_id: Id
  name: string
  applicable: string
  method: string
  anesthesia: string
  recovery: string
}

/** A project in the encyclopaedia. */
export interface Wiki {
  id?: Id
  name: string
  desc: string
  effects?: { name: string }[]
  detail?: {
    /** The usual price, in words. */
    reference: string
    /** `pain` counts from 0 to 5. */
    operation_record?: { method: string; anesthesia: string; remedy: string; recovery: string; effectiveness: string; treatment: string; pain?: number }
    virtue?: string[]
    defect?: string[]
    applicable?: string[]
    taboo?: string[]
    /** May carry markup, as `methods` does. */
    required: string
    nurse?: { title: string; recovery: string; methods: string }[]
    faq?: { problem: string; answer: string }[]
  }
}

/** What is there of one project: goods, clinics or doctors. */
interface ProjectQuery extends PageQuery {
  project_id?: Id
  city_id?: Id
  sort: number
}

export interface CategoryCalls {
  'POST /category': { marker: 'status_code'; gives: Reply<Category[]> }
  'POST /category/next': { gives: Reply }
  'POST /goods/label': { marker: 'status_code'; sends: { company_id?: Id; doctor_id?: Id }; gives: Reply<(Named & { count: number })[]> }
  'GET /goods/project': { marker: 'code'; sends: { id: Id; type: number }; gives: Reply<ProjectOrCategory> }
  'GET /category/category_three': { marker: 'code'; gives: Reply<Figure[]> }
  'GET /category/three_list': { marker: 'code'; sends: { id: Id }; gives: Reply<Scheme[]> }
  'GET /category/goods_list': { marker: 'code'; sends: { id: string }; gives: Reply<GoodsBrief[]> }
  'GET /category/diary_list': { marker: 'code'; sends: { id: string }; gives: Reply<DiaryEntry[]> }
  'GET /project/get_wiki': { sends: { id?: Id }; gives: Reply<Wiki> }
  'GET /get_category_goods_list': { sends: ProjectQuery; gives: PagedWithMeta<GoodsBrief> }
  'GET /get_category_company_list': { sends: ProjectQuery; gives: PagedOnTop<HospitalEntry> }
  'GET /get_category_doctor_list': { sends: ProjectQuery; gives: PagedWithMeta<Doctor> }
}
