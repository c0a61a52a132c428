import type { Id, Named } from './common'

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
  bgimg?: string
}

export interface ProjectFacts extends Named {
  /** The usual price range, in words. */
  reference?: string
  desc?: string
  effectiveness?: string
  data_info?: string[]
  /** Ratings, each of which names a picture of stars. */
  interest?: Id
  safety?: Id
  complex?: Id
}

/** An entry with a `project_id` above 0 is a project, else a category below this one. */
export interface SubCategory extends Named {
  project_id?: number
}

/** `type` "1": `data` is a project; otherwise it is the list of a category's children. */
export type ProjectOrCategory = { type: '1'; name?: string; data: ProjectFacts } | { type: '0'; name: string; data?: SubCategory[] }

/** A part of the body in the wiki tab. */
export interface Figure extends Named {
  images?: string
  /** 1: a large figure. */
  logo?: number
  /** On the first entry: the position of the one to select. */
  status?: number
  child?: Named[]
}

/** A treatment scheme of the wiki tab. */
export interface Scheme {
  project_id: Id
  name: string
  reference?: string
  applicable?: string
  method?: string
  anesthesia?: string
  effectiveness?: string
  recovery?: string
  interest?: Id
  safety?: Id
  complex?: Id
}

/** A project in the encyclopaedia. */
export interface Wiki {
  id?: Id
  name: string
  desc?: string
  effects?: { name: string }[]
  detail?: {
    /** The usual price, in words. */
    reference: string
    /** `pain` counts from 0 to 5. */
    operation_record?: { method: string; anesthesia: string; remedy: string; recovery: string; effectiveness: string; treatment: string; pain: number }
    virtue?: string[]
    defect?: string[]
    applicable?: string[]
    taboo?: string[]
    /** May carry markup, as `methods` does. */
    required?: string
    nurse?: { title: string; recovery: string; methods: string }[]
    faq?: { problem: string; answer: string }[]
  }
}
