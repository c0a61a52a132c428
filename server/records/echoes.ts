import type { World } from '../world'
import { accountOf } from './accounts'
import { articles } from './articles'
import { diaries, headingOf } from './diaries'
import { evaluations } from './evaluations'
import { notificationsOf, notify } from './notifications'
import { answers, questions } from './questions'

interface Written {
  author: number
  /** As it follows "你的". */
  name: string
  redirect: string
}

const pages: Record<number, string> = { 1: 'new_detail', 2: 'img_detail', 3: 'video_detail', 4: 'minvideo_detail' }
const kinds: Record<number, string> = { 1: '文章', 2: '图集', 3: '视频', 4: '短视频' }

const find: Record<string, (world: World, id: number) => Written | undefined> = {
  article(world, id) {
    const article = articles(world).find(id)
    if (!article) return undefined
    const { creator_id, media_id, type, title } = article
    return {
      author: creator_id || media_id,
      name: `${kinds[type] ?? '文章'}《${title}》`,
      redirect: `/pagesA/news-detail/${pages[type] ?? 'new_detail'}?articles_id=${id}`,
    }
  },
  diary(world, id) {
    const diary = diaries(world).find(id)
    return diary && { author: diary.creator_id, name: `日记《${headingOf(diary)}》`, redirect: `/pagesA/news-detail/dairy-detail?id=${id}` }
  },
  evaluation(world, id) {
    const evaluation = evaluations(world).find(id)
    return evaluation && { author: evaluation.user_id, name: '评价', redirect: `/pagesA/evaluate-detail/index?id=${id}` }
  },
  answer(world, id) {
    const answer = answers(world).find(id)
    return answer && answer.answerer.type !== 2
      ? { author: answer.answerer.id, name: '回答', redirect: `/pagesA/news-detail/answer-commentdetail?id=${id}` }
      : undefined
  },
}

/** Tells somebody once what another member did; nobody hears of their own deeds. */
function tell(world: World, by: number, to: number, notification_type: string, deed: string, redirect: string) {
  const account = accountOf(world, by)
  if (!account || by === to || !accountOf(world, to)) return
  const content = `${account.name} ${deed}`
  if (notificationsOf(world, to).some((told) => told.content === content && told.related_user_id === by)) return
  notify(world, to, { notification_type, content, related_user_id: by, redirect })
}

export function tellOfLike(world: World, by: number, type: string, id: number) {
  const written = find[type]?.(world, id)
  if (written) tell(world, by, written.author, 'like', `喜欢了你的${written.name}。`, written.redirect)
}

/** `answered` wrote what a reply replies to. */
export function tellOfComment(world: World, by: number, type: string, id: number, content: string, answered?: number) {
  const written = find[type]?.(world, id)
  if (!written) return
  // An article opens at its comments
  const redirect = type === 'article' ? `${written.redirect}&flag=notice` : written.redirect
  if (answered) tell(world, by, answered, 'comment', `回复了你：${content}`, redirect)
  if (written.author !== answered) tell(world, by, written.author, 'comment', `评论了你的${written.name}：${content}`, redirect)
}

export const tellOfFollow = (world: World, by: number, to: number) =>
  tell(world, by, to, 'attention', '关注了你。', `/pagesA/news-detail/createArticle/my-info?id=${by}`)

export function tellOfAnswer(world: World, by: number, questionId: number) {
  const question = questions(world).find(questionId)
  if (question) tell(world, by, question.user_id, 'reply', `回答了你的问题“${question.content}”。`, `/pagesA/news-detail/ask-detail?id=${questionId}&type=list`)
}
