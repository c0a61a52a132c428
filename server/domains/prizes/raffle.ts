/*
 * Shows a raffle, draws from it and grants an extra draw for sharing. The rules and the daily
 * count live in the raffles module; these endpoints check in order whether the raffle exists, is
 * still open and has draws left, and only then call draw.
 */
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { ruleOf } from '../../records/rules'
import { prizeOrders } from './prize-orders'
import { draw, drawForSharing, drawsLeft, raffleOf } from './raffles'

export const raffleEndpoints = [
  get('/lottery/lottery_detail', ({ world, userId, params, origin }) => {
    const raffle = raffleOf(params.number('id'))
    if (!raffle) return refuse('该活动不存在')
    // A guest sees the full number of draws while the raffle runs. order_status is 1 as soon as
    // the user has one raffle order, paid or not.
    return ok({
      // Whoever logs in has them
      lottery_times: userId || raffle.is_over ? drawsLeft(world, raffle, userId) : raffle.draws,
      order_status: Number(prizeOrders.of(world, userId).some(({ source }) => source === 'raffle')),
      ac_desc: ruleOf('lottery_rules')?.content ?? '',
      lotterys: raffle.prizes.map(({ id, prize_name, picture }) => ({ id, prize_name, images: `${origin}/image/${picture}` })),
    })
  }),

  post(
    '/lottery/lotterys',
    signedIn(({ world, userId, params }) => {
      const raffle = raffleOf(params.number('id'))
      if (!raffle) return refuse('该活动不存在')
      if (raffle.is_over) return refuse('活动已结束')
      if (drawsLeft(world, raffle, userId) < 1) return refuse('今天的抽奖次数已用完')
      const { id, award_type, prize_name, picture } = draw(world, raffle, userId)
      // drawsLeft is asked again after the draw, so lave_times already leaves this one out.
      return ok({ rid: id, award_type, lave_times: drawsLeft(world, raffle, userId), name: prize_name, icon: picture })
    }),
  ),

  post(
    '/lottery/share_times',
    signedIn(({ world, userId, params }) => {
      const raffle = raffleOf(params.number('id'))
      if (!raffle || raffle.is_over) return refuse('活动已结束')
      return drawForSharing(world, raffle, userId) ? ok({ lottery_times: drawsLeft(world, raffle, userId) }) : refuse('今天已经因分享得过一次机会')
    }),
  ),
]
