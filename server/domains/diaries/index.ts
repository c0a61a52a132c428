import { get, post, signedIn, type Call, type Endpoint } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse } from '../../frame/reply'
import { commentsOn } from '../../records/comments'
import { diaries, diaryRow, isDiaryReadable, isPublic, type Diary } from '../../records/diaries'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { albumsOf, isInAlbum } from './albums'
import { diaryInfo } from './info'

const latestFirst = (one: Diary, other: Diary) => other.created_at - one.created_at || other.id - one.id

function listOf(call: Call, belongs: (diary: Diary) => boolean) {
  const page = pageOf(diaries(call.world).all.filter(belongs).toSorted(latestFirst), call.params)
  return { ...page, rows: page.rows.map((diary) => diaryRow(call, diary)) }
}

/** A member's diaries with their albums; the paging stands beside them. */
function memberPage(call: Call, belongs: (diary: Diary) => boolean) {
  const { rows, ...meta } = listOf(call, belongs)
  return ok({ project_muster: albumsOf(call.world, diaries(call.world).all.filter(belongs)), data: rows, meta })
}

/** Finds a diary for whoever wrote it. */
const ownDiary = ({ world, userId, params }: Call): Diary | undefined => {
  const diary = diaries(world).find(params.number('id'))
  return diary?.creator_id === userId ? diary : undefined
}

export const diaryEndpoints: Endpoint[] = [
  get('/diary/getDiaryList', (call) => pagedInside(listOf(call, isPublic))),

  /** The diaries about one clinic. */
  get('/diary/diary_list/:id', (call) => pagedInside(listOf(call, (diary) => isPublic(diary) && diary.company_id === call.params.number('id')))),

  get('/diary/info/:id', (call) => {
    const diary = diaries(call.world).find(call.params.number('id'))
    if (!diary || !isDiaryReadable(call.userId, diary)) return refuse('该日记不存在或已删除')
    leaveFootprint(call.world, call.userId, footprintOf.diary, diary.id)
    return ok(diaryInfo(call, diary))
  }),

  get(
    '/diary/user_diary_list/oneself',
    signedIn((call) => memberPage(call, ({ creator_id }) => creator_id === call.userId)),
  ),
  get('/diary/user_diary_list/tourist', (call) => memberPage(call, (diary) => isPublic(diary) && diary.creator_id === call.params.number('user_id'))),

  /** One album of a member. */
  get('/diary/user_diary_pr_list/:id', (call) => {
    const { world, userId, params } = call
    const belongs = (diary: Diary) => diary.creator_id === params.number('user_id') && isDiaryReadable(userId, diary) && isInAlbum(world, diary, params.number('id'))
    const page = listOf(call, belongs)
    const rows = page.rows.map((row) => ({
      ...row,
      postoperative_day: diaries(world).find(row.id)?.postoperative_day ?? 0,
      comment_num: commentsOn(world, 'diary', row.id).length,
    }))
    return pagedInside({ ...page, rows })
  }),

  post(
    '/diary/private',
    signedIn((call) => {
      const diary = ownDiary(call)
      if (!diary) return refuse('该日记不存在或已删除')
      diary.is_private = Number(!diary.is_private)
      return ok({ is_private: diary.is_private })
    }),
  ),

  post(
    '/diary/del',
    signedIn((call) => {
      const diary = ownDiary(call)
      if (!diary) return refuse('该日记不存在或已删除')
      diaries(call.world).remove(diary.id)
      return ok()
    }),
  ),
]
