import type { SuggestedAccount } from '@/api/types/content'
import { push } from '@/runtime/navigation'
import { authorType } from '@/shared/people/authors'

type Home = '/pagesA/news-detail/createArticle/my-info' | '/pagesB/hospital/index' | '/pagesB/doctor/index'

const pages: Partial<Record<number, Home>> = {
  [authorType.member]: '/pagesA/news-detail/createArticle/my-info',
  [authorType.hospital]: '/pagesB/hospital/index',
  [authorType.doctor]: '/pagesB/doctor/index',
  [authorType.media]: '/pagesA/news-detail/createArticle/my-info',
}

/** Opens an account's page. Makers and associations have none: then there is nothing to tap. */
export function accountPage({ type, id }: SuggestedAccount): (() => void) | undefined {
  const path = pages[type]
  return path ? () => push(path, { id }) : undefined
}
