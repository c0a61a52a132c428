/*
 * Serves members' pages, the lists of their posts and the deletion of a post by its author. Both
 * lists start from postsOf, which keeps what the member wrote and the reader may read, and sorts
 * it before pageOf cuts out a page. Deletion tests authorship with the same isBy as the lists, so
 * what counts as one's own is decided in one place.
 */
import type { ContentItem, MediaPost } from '@/api/types/content'
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedOnTop, pageOf, refuse, rowsWithMeta, withRows } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { articleRow, articles, isReadable, type Article } from '../../records/articles'
import type { Reader } from '../../records/reader'
import { dateTimeText } from '../../records/times'
import { memberHome, selfMediaHome } from './homes'
import { only } from '../../records/only'

/**
 * Equal update times give a difference of 0, and the higher id then goes first: of posts 7 and 9
 * updated at the same moment, 9 leads.
 */
const latestFirst = (one: Article, other: Article) => other.updated_at - one.updated_at || other.id - one.id

/**
 * An id of 0 matches nothing; otherwise articles with neither a creator nor a media id would
 * belong to whoever asks with 0. A media_id counts only where creator_id is empty.
 */
const isBy = (id: number, { creator_id, media_id }: Article) => id > 0 && (creator_id || media_id) === id

const postsOf = ({ world, userId }: Reader, memberId: number) =>
  articles(world)
    .all.filter((article) => isBy(memberId, article) && isReadable(userId, article))
    .toSorted(latestFirst)

/** 6 stands for diaries, the others are kinds of posts. */
const tabs = [
  { name: '文章', value: 1 },
  { name: '图集', value: 2 },
  { name: '视频', value: 3 },
  { name: '短视频', value: 4 },
  { name: '日记', value: 6 },
]

/**
 * Copies named fields only, so whatever else articleRow puts on the row stays out of the answer.
 * The author is the creator, or else the media account, and with neither the name and image are
 * empty texts.
 */
function postRow(reader: Reader, article: Article): ContentItem {
  const row = articleRow(reader, article)
  const author = row.creator ?? row.media
  return {
    ...only(row, ...(['id', 'title', 'description', 'images', 'gallery', 'video', 'video_url', 'video_type', 'video_duration'] as const)),
    ...only(row, 'comment_num', 'like_num', 'like_id', 'is_audit', 'audit_note'),
    type: { value: article.type, name: '' },
    updateAt: row.update_at,
    creatorInfo: { name: author?.name ?? '', image: author?.avatar ?? '' },
  }
}

/** The posts of an account as its own page lists them. */
const mediaRow = (reader: Reader, article: Article): MediaPost => ({
  ...only(articleRow(reader, article), 'id', 'title', 'images', 'like_num'),
  created_at: dateTimeText(article.updated_at),
})

export const memberPages = [
  get('/homepage/index', (call) => {
    const account = accountOf(call.world, call.params.number('user_id'))
    return account ? ok(memberHome(call, account)) : refuse('该用户不存在或已注销')
  }),

  get('/homepage/articlelist', (call) => {
    const { params } = call
    // The preparing call gets the tabs alone and returns before posts are looked up.
    if (params.number('prepare')) return ok({ code: 0, type: tabs })
    const type = params.number('type')
    const found = postsOf(call, params.number('user_id')).filter((article) => article.type === type)
    const page = pageOf(found, params)
    return ok(rowsWithMeta(withRows(page, (article) => postRow(call, article))))
  }),

  post(
    '/article/del',
    signedIn(({ world, userId, params }) => {
      const article = articles(world).find(params.number('id'))
      // A missing post and somebody else's get the same refusal. Without the isBy test, being
      // signed in would be enough to delete anybody's post.
      if (!article || !isBy(userId, article)) return refuse('该内容不存在或已删除')
      articles(world).remove(article.id)
      return ok()
    }),
  ),

  /** The record stands in the body itself. */
  post('/articles/personal_home_page', (call) => {
    const account = accountOf(call.world, call.params.number('id'))
    return account ? selfMediaHome(call, account) : refuse('该账号不存在或已注销')
  }),

  post('/articles/my_media', (call) => {
    const page = pageOf(postsOf(call, call.params.number('id')), call.params)
    return pagedOnTop(withRows(page, (article) => mediaRow(call, article)))
  }),
]
