/*
 * Takes complaints about chats over two endpoints and keeps them in one list per world. Both
 * endpoints look the chat up with the caller's id, settle the reason against their own list of
 * reasons and pass the result to keep, which drops repeats and stamps the time. A repeat gets the
 * same success answer as the first one.
 */
import { post, signedIn } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { perWorld, type World } from '../../world'
import { chatOf } from './chats'

interface Complaint {
  user_id: number
  chat_id: number
  reason: string
  content: string
  images: string[]
  /** Milliseconds. */
  created_at: number
}

export const complaints = perWorld((): Complaint[] => [])

/** Whoever sends the same once more, because the answer got lost, has complained once. */
function keep(world: World, complaint: Omit<Complaint, 'created_at'>) {
  // The time stays out of the comparison, since a repeat arrives later than the first. Everything
  // else must match exactly, the pictures also in their order.
  const words = (kept: Omit<Complaint, 'created_at'>) => JSON.stringify([kept.user_id, kept.chat_id, kept.reason, kept.content, kept.images])
  if (complaints(world).some((kept) => words(kept) === words(complaint))) return
  complaints(world).push({ ...complaint, created_at: world.now() })
}

const violations = ['色情低俗', '辱骂诽谤', '垃圾广告', '假冒客服', '影响未成年人']
const reasons = ['账号违规', '内容违规', '其他']
const longestText = 200
const mostPictures = 5

export const complaintEndpoints = [
  post(
    '/csmsg/report',
    signedIn(({ world, userId, params }) => {
      // An index into violations: 0 gives 色情低俗 and 4 the last one. The fallback -1, like 5, hits
      // nothing, so reason is undefined and the check below refuses.
      const reason = violations[params.number('type', -1)]
      const chat = chatOf(world, userId, params.number('id'))
      if (!chat || !reason) return refuse('举报没有提交成功', { data: '举报没有提交成功，请从聊天里重新打开' })
      keep(world, { user_id: userId, chat_id: chat.id, reason, content: '', images: [] })
      return ok('举报成功，我们会尽快核实')
    }),
  ),

  post(
    '/feedback/store',
    signedIn(({ world, userId, params }) => {
      const chat = chatOf(world, userId, params.number('id'))
      const reason = params.text('reason')
      const content = params.text('content')
      const images = params.list('images').map(String)
      if (!chat) return refuse('该聊天会话不存在')
      if (!reasons.includes(reason)) return refuse('请选择举报理由')
      if (content.length > longestText || images.length > mostPictures) return refuse('内容过长，请删减后再试')
      keep(world, { user_id: userId, chat_id: chat.id, reason, content, images })
      return ok({ message: '提交成功，我们会在三个工作日内处理' })
    }),
  ),
]
