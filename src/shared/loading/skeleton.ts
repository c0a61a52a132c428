/** What a skeleton stands in for. */
export type SkeletonShape =
  /** Cards with a large picture and texts beside it: goods, orders. */
  | 'row'
  /** Cards of people or clinics, with a small picture. */
  | 'person'
  /** Cards of words alone. */
  | 'text'
  /** Posts and reviews: their author, words and a picture. */
  | 'feed'
  /** Rows of one card that holds the whole list. */
  | 'line'
  /** Two columns with a square picture. */
  | 'tile'
  /** Two columns with a high picture. */
  | 'post'
  /** A long text. */
  | 'article'
