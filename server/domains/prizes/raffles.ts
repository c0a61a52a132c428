import campaigns from '../../content/campaigns.json' with { type: 'json' }
import { bookDewbit } from '../../records/dewbit'
import { dateText, minutesAgo } from '../../records/times'
import { perWorld, type World } from '../../world'
import { giveGoods, type PrizeGoods } from './prize-orders'

/** 0 nothing, 1 Dewbit, 2 goods. */
interface Prize extends Partial<PrizeGoods> {
  id: number
  prize_name: string
  picture: string
  award_type: number
  /** Dewbit. */
  integral?: number
}

export interface Raffle {
  id: number
  ac_name: string
  /** For each member every day. */
  draws: number
  is_over: boolean
  prizes: Prize[]
  /** The prizes in the order in which each member wins them: so everything on the wheel can be tried. */
  turns: number[]
}

export interface Draw {
  raffle_id: number
  user_id: number
  prize: Prize
  /** Milliseconds. */
  at: number
}

const raffles: readonly (Raffle & { winners: { user_id: number; prize_id: number; minutes_ago: number }[] })[] = campaigns.raffles

export const raffleOf = (id: number): Raffle | undefined => raffles.find((raffle) => raffle.id === id)

const prizeOf = ({ prizes }: Raffle, id: number | undefined) => prizes.find((prize) => prize.id === id) ?? prizes[0]!

/** The latest first. */
const draws = perWorld((world) =>
  raffles.flatMap((raffle) =>
    raffle.winners.map(({ user_id, prize_id, minutes_ago }): Draw => ({
      raffle_id: raffle.id,
      user_id,
      prize: prizeOf(raffle, prize_id),
      at: minutesAgo(world, minutes_ago),
    })),
  ),
)

const drawsIn = (world: World, { id }: Raffle): Draw[] => draws(world).filter(({ raffle_id }) => raffle_id === id)

const isToday = (world: World, time: number) => dateText(time) === dateText(world.now())

/** When each member last shared each raffle. */
const shares = perWorld(() => new Map<string, number>())
const shareKey = ({ id }: Raffle, userId: number) => `${id} ${userId}`
const hasShared = (world: World, raffle: Raffle, userId: number) => isToday(world, shares(world).get(shareKey(raffle, userId)) ?? 0)

/** One more draw for today. Answers false when there was one already. */
export function drawForSharing(world: World, raffle: Raffle, userId: number): boolean {
  if (hasShared(world, raffle, userId)) return false
  shares(world).set(shareKey(raffle, userId), world.now())
  return true
}

export function drawsLeft(world: World, raffle: Raffle, userId: number): number {
  if (raffle.is_over) return 0
  const today = drawsIn(world, raffle).filter(({ user_id, at }) => user_id === userId && isToday(world, at)).length
  return raffle.draws + Number(hasShared(world, raffle, userId)) - today
}

/** Turns the wheel once, and hands over what was won. */
export function draw(world: World, raffle: Raffle, userId: number): Prize {
  const before = drawsIn(world, raffle).filter(({ user_id }) => user_id === userId).length
  const prize = prizeOf(raffle, raffle.turns[before % raffle.turns.length])
  draws(world).unshift({ raffle_id: raffle.id, user_id: userId, prize, at: world.now() })
  if (prize.integral) bookDewbit(world, userId, prize.integral, `抽奖 ${raffle.ac_name}`)
  if (isGoods(prize)) giveGoods(world, userId, { source: 'raffle', campaign: raffle.ac_name, prize })
  return prize
}

const isGoods = (prize: Prize): prize is Prize & PrizeGoods => prize.award_type === 2
