/*
 * Puts the endpoints about Dewbit together and adds those of the task centre: slides, overview,
 * signing in and the texts of the rules. The cash-back module is imported for its effect alone, as
 * loading it registers what happens when an order is used. Without that import no visit would earn
 * anything, and no error would tell.
 */
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { dewbitOf } from '../../records/dewbit'
import { growthTasks } from '../../records/growth-tasks'
import { ruleOf } from '../../records/rules'
import { backFill } from './back-fill'
import './cash-back'
import { dailyTasks } from './daily-tasks'
import { invitations } from './invitations'
import { ledger } from './ledger'
import { mall } from './mall'
import { signInTask, signInToday } from './sign-in'

const slides = [
  { image: 'task/slide-friends.png', title: '邀请好友一起变美', url: '/pagesA/task-center/invite-friends' },
  { image: 'task/slide-mall.png', title: 'Dewbit商城上新', url: '/pagesA/shopping/index' },
  { image: 'task/slide-receipt.png', title: '院外消费也返 Dewbit', url: '/pagesA/replenish/user-attention' },
]

export const pointsEndpoints = [
  ledger,
  ...dailyTasks,
  ...invitations,
  ...mall,
  ...backFill,

  get('/myinvite/slide', () => ok({ items: slides })),
  get(
    '/myinvite/taskcenter',
    signedIn(({ world, userId }) =>
      ok({
        total_integral: dewbitOf(world, userId),
        signin: signInTask(world, userId),
        task: Object.fromEntries(growthTasks(world, userId).map((task) => [task.type.key, task])),
      }),
    ),
  ),
  post(
    '/myinvite/signin',
    signedIn(({ world, userId }) => {
      // Comes before the balance is read, so that the total in the reply is the one after signing
      // in. A result of 0 means that today was signed already, which is still answered as a
      // success.
      const integral = signInToday(world, userId)
      return ok({ signin: { integral }, total_integral: dewbitOf(world, userId) }, { message: integral ? '签到成功' : '今日已签' })
    }),
  ),
  get('/myinvite/reward', ({ params }) => {
    const rule = ruleOf(params.text('code'))
    return rule ? ok(rule) : refuse('暂无说明')
  }),
]
