import { computed, reactive } from 'vue'
import { getArticleInfo } from '@/api/article'
import type { ContentItem } from '@/api/types/content'
import { push } from '@/runtime/navigation'
import { onShare, usePage } from '@/runtime/page'
import { authorOf, memberPage } from '@/shared/people/authors'
import type { Followed } from '@/shared/people/follow'
import { likeContent } from '@/shared/content/operations'
import { shareOf } from '@/shared/content/share'
import { useLoginGuard } from '@/shared/login/guard'
import { loginPage } from '@/shared/login/login-pages'
import { contentPage } from '@/shared/links/open-content'
import { useRecord } from '@/shared/loading/use-record'
import { useSession } from '@/store/session'

interface Options {
  /** Which of several authors is shown: see `authorOf`. */
  authors: NonNullable<Parameters<typeof authorOf>[1]>
  /** False: the post waits for `record.load()`. */
  immediate?: boolean
  /** Guests log in on the login page itself, without the carrier's one-tap screen. */
  plainLogin?: boolean
}

/** The post that a page is about, its author, and what people do with it. */
export function useContent({ authors, immediate = true, plainLogin = false }: Options) {
  const { path, query } = usePage(
    '/pagesA/news-detail/new_detail',
    '/pagesA/news-detail/img_detail',
    '/pagesA/news-detail/video_detail',
    '/pagesA/news-detail/minvideo_detail',
    '/pagesA/news-detail/minvideo_ndetail',
    '/pagesA/news-detail/comment-detail',
  )
  const session = useSession()
  const { guarded } = useLoginGuard()

  const id = query.articles_id ?? query.id ?? ''
  const record = useRecord(() => getArticleInfo({ articles_id: id }), { immediate })
  /** Likes and follows are written into it, so that all of the page shows them. */
  const item = computed<ContentItem | undefined>(() => record.data && reactive(record.data))
  const author = computed(() => item.value && authorOf(item.value, authors))
  /** Only members have a page that their posts lead to. */
  const openMember = computed(() => (item.value?.user_type === 0 ? memberPage(item.value.creator_id) : undefined))

  function asMember(action: () => unknown) {
    if (plainLogin && !session.hasLogin) push(loginPage)
    else guarded(action)
  }

  const like = (liked?: () => void) =>
    asMember(async () => {
      const post = item.value
      if (!post) return
      const former = post.like_num
      const isLiked = await likeContent(post)
      if (isLiked === false && !former) post.like_num = 0
      // A record that came or was on its way meanwhile may not know of it yet
      if (record.state === 'loading' || item.value !== post) void record.load()
      if (isLiked) liked?.()
    })

  function setFollowed(followed: Followed) {
    if (item.value) item.value.focu_state = followed
  }

  onShare(() => ({ title: item.value?.title, path: `${(item.value && contentPage(item.value)) ?? path}?articles_id=${id}` }))
  const share = computed(() => item.value && shareOf(item.value))
  /** What stands beside the field for comments. */
  const bar = computed(() => {
    const { commentw, comment_num, like_id } = item.value ?? {}
    return { count: commentw ?? comment_num ?? 0, liked: !!like_id, share: share.value }
  })

  return { id, record, item, author, openMember, asMember, like, setFollowed, share, bar }
}
