/** Ids come as numbers from the server and as texts from a page's query. */
export type Id = number | string

/** A decimal number that some endpoints write as a text, as "2480.00". */
export type Decimal = number | string

/** One option of a filter, tab strip or form, and the way most states come. */
export interface Choice<Value = Id> {
  value: Value
  name: string
}

export interface Named {
  id: Id
  name: string
}

export interface Position {
  longitude?: Decimal
  latitude?: Decimal
}

/** The same in the shorter names of some calls. */
export interface ShortPosition {
  lng?: Decimal
  lat?: Decimal
}

/** What a refused "/v1/" call carries in `data`: the words for the person. */
export interface Refused {
  validate?: string
}

/** A tab, and how many rows stand under it. */
export interface Tab extends Choice {
  count?: number
}

/** A toggle's answer: whether it is liked now (1) and by how many. */
export interface LikeState {
  isLike: number
  like_num?: number
}

export interface AdItem {
  id?: Id
  /** A path under the image base. */
  image: string
  /** A page path or a web address. */
  url?: string
  title?: string
  description?: string
}

export interface Slides {
  items?: AdItem[]
}

export interface AdSlot extends Slides {
  /** 1: published. */
  is_audit?: number
}

/** A page of text made at the company, as agreements and notes are. */
export interface TextPage {
  title?: string
  /** HTML. */
  content: string
}
