/*
 * Lists diaries, opens one, and lets its writer hide or delete it. The lists differ in which
 * diaries they start from; sorting, paging and turning records into cards is the same for all and
 * happens in `listOf`. Handlers that start from all diaries have to settle themselves who may read
 * them, while the others start from the public ones. Changes go straight to the world's records,
 * so the next request sees them.
 */
import type { Reply } from '@/api/types/reply'
import type { DiaryPage } from '@/api/types/diary'
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, rowsWithMeta, withRows, type Page } from '../../frame/reply'
import { commentsOn } from '../../records/comments'
import { bookDewbit } from '../../records/dewbit'
import { diaries, diaryFor, diaryCard, isDiaryReadable, publicDiaries, type Diary } from '../../records/diaries'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { albumsOf, isInAlbum } from './albums'
import { diaryInfo } from './info'

/**
 * Diaries of the same moment are ordered by number, the higher first, so their order does not
 * depend on how they are stored.
 */
const latestFirst = (one: Diary, other: Diary) => other.created_at - one.created_at || other.id - one.id

/**
 * `toSorted` works on a copy, which leaves the order of the caller's array alone. Cards are made
 * after paging, for the rows of this page.
 */
function listOf(call: Call, found: Diary[]): Page<ReturnType<typeof diaryCard>> {
  const page = pageOf(found.toSorted(latestFirst), call.params)
  return withRows(page, (diary) => diaryCard(call, diary))
}

/** A member's diaries with their albums; the paging stands beside them. */
function memberPage(call: Call, written: Diary[]): Reply<DiaryPage> {
  // The albums come from all the diaries handed in, not from the current page, so they stay the
  // same while the reader turns pages.
  return ok({ ...rowsWithMeta(listOf(call, written)), project_muster: albumsOf(call.world, written) })
}

/** Finds a diary for whoever wrote it. */
const ownDiary = ({ world, userId, params }: Call<'id'>): Diary | undefined => {
  // A diary of somebody else gives undefined just like a missing one, so callers answer both with
  // the same words and do not reveal that it exists.
  const diary = diaries(world).find(params.number('id'))
  return diary?.creator_id === userId ? diary : undefined
}

export const diaryEndpoints = [
  get('/diary/getDiaryList', (call) => pagedInside(listOf(call, publicDiaries(call.world)))),

  /** The diaries about one clinic. */
  get('/diary/diary_list/:id', (call) =>
    pagedInside(
      listOf(
        call,
        publicDiaries(call.world).filter(({ company_id }) => company_id === call.params.number('id')),
      ),
    ),
  ),

  get('/diary/info/:id', (call) => {
    // The whole call is passed and not just the number, because whether a private diary is found
    // depends on who asks.
    const diary = diaryFor(call, call.params.number('id'))
    if (!diary) return refuse('该日记不存在或已删除')
    // Stands after the check, so that a refused visit leaves no trace in the reader's footprints.
    leaveFootprint(call.world, call.userId, footprintOf.diary, diary.id)
    return ok(diaryInfo(call, diary))
  }),

  get(
    '/diary/user_diary_list/oneself',
    signedIn((call) =>
      memberPage(
        call,
        diaries(call.world).all.filter(({ creator_id }) => creator_id === call.userId),
      ),
    ),
  ),
  get('/diary/user_diary_list/tourist', (call) =>
    memberPage(
      call,
      publicDiaries(call.world).filter(({ creator_id }) => creator_id === call.params.number('user_id')),
    ),
  ),

  /** One album of a member. */
  get('/diary/user_diary_pr_list/:id', (call) => {
    // Starts from all diaries and not from the public ones, because members also find their
    // private diaries in their own albums; `isDiaryReadable` drops those for other readers.
    const { world, userId, params } = call
    const isInside = (diary: Diary) =>
      diary.creator_id === params.number('user_id') && isDiaryReadable(userId, diary) && isInAlbum(world, diary, params.number('id'))
    const page = listOf(call, diaries(world).all.filter(isInside))
    // The rows are cards by now, so the diary itself is looked up again by its number for the days
    // since the operation.
    return pagedInside(
      withRows(page, (row) => ({
        ...row,
        postoperative_day: diaries(world).find(row.id)?.postoperative_day ?? 0,
        comment_num: commentsOn(world, 'diary', row.id).length,
      })),
    )
  }),

  post(
    '/diary/private',
    signedIn((call) => {
      const diary = ownDiary(call)
      if (!diary) return refuse('该日记不存在或已删除')
      // Turns 0 into 1 and 1 into 0 in the stored record. The reply carries the new value, as the
      // request does not say which one is wanted.
      diary.is_private = Number(!diary.is_private)
      return ok({ is_private: diary.is_private })
    }),
  ),

  post(
    '/diary/del',
    signedIn((call) => {
      const diary = ownDiary(call)
      if (!diary) return refuse('该日记不存在或已删除')
      // The record is gone from the world, but `diary` still holds it, so what it earned can be
      // read afterwards.
      diaries(call.world).remove(diary.id)
      // Otherwise the same diary could be written and deleted for Dewbit again and again
      if (diary.earned) bookDewbit(call.world, call.userId, -diary.earned, '删除变美日记')
      return ok()
    }),
  ),
]
