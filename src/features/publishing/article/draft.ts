import type { ContentBlock } from '@/api/types/content'
import type { GoodsEntry } from '@/api/types/goods'
import { useBlockPictures } from '@/shared/blocks/use-block-pictures'
import { useStoredDraft } from '@/shared/forms/use-stored-draft'

/** An article on its way through the three steps. */
export interface ArticleDraft {
  title: string
  /** The covers. */
  imageList: string[]
  /** The body. */
  list: ContentBlock[]
  /** The treatment that it speaks of. */
  shops?: GoodsEntry
}

export function useArticleDraft() {
  const article = useStoredDraft<ArticleDraft>('createArticleInfo', () => ({ title: '', imageList: [], list: [] }))
  const bodyPictures = article.beside('body', () => useBlockPictures())
  bodyPictures.tellLost()
  return { ...article, bodyPictures }
}

/** Where each step leads. */
export const articlePages = {
  body: '/pagesA/news-detail/createArticle/create-two',
  preview: '/pagesA/news-detail/createArticle/create-three',
  goods: '/pagesA/news-detail/createArticle/add-shops',
} as const
