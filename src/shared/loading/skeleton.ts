/** What a skeleton stands in for. */
export type SkeletonShape =
  /** Cards with a large picture and texts beside it: goods, orders. */
  | 'row'
  /** Cards of people or clinics, with a small picture. */
  | 'person'
  /** The same with lines under it: what a clinic or shop offers, where a doctor works. */
  | 'offers'
  /** Cards of words alone. */
  | 'text'
  /** Reviews in few words, with their author. */
  | 'review'
  /** Posts: their author, words and a picture. */
  | 'feed'
  /** Large covers of videos, with their author under them. */
  | 'video'
  /** Rows of one card that holds the whole list. */
  | 'line'
  /** The same, with a picture at the beginning of each row. */
  | 'entry'
  /** A card of labels and their values: a form, or the facts of a record. */
  | 'fields'
  /** Two columns with a square picture. */
  | 'tile'
  /** Two columns with a high picture. */
  | 'post'
  /** The card that tells how something went, and who takes part. */
  | 'done'
  /** A long text. */
  | 'article'
