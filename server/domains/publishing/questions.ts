/*
 * Takes a new question from a member, checks it, stores it unapproved and hands it to review.
 */
import { post, signedIn } from '../../frame/endpoints'
import { invalid, ok } from '../../frame/reply'
import { findCategory } from '../../records/categories'
import { questions } from '../../records/questions'
import { review } from './review'

export const asking = [
  post(
    '/v1/questions',
    signedIn(({ world, userId, params }) => {
      const [content, description] = [params.text('content'), params.text('description')]
      const project_category_id = params.number('project_category_id')
      if (!content) return invalid('请输入问题')
      // The description may be empty, for only its upper limit is checked.
      if (content.length > 40 || description.length > 1000) return invalid('问题或描述太长了')
      // 0 means that no category was chosen and passes; any other number must be found.
      if (project_category_id && !findCategory(project_category_id)) return invalid('该项目不存在')

      // Only exactly 1 makes a question anonymous; other numbers count as 0.
      const written = { user_id: userId, anonymous: Number(params.number('anonymous') === 1), project_category_id, content, description }
      const question = questions(world).add({ ...written, images: [], is_audit: 0, created_at: world.now() })
      review(world, questions(world), question, userId, `问题“${content}”`)
      return ok()
    }),
  ),
]
