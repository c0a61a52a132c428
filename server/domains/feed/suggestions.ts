/*
 * Builds the list of accounts a user could follow and hands it out in two ways. Each request
 * gathers the candidates of a kind, drops those the user already follows, and either pages one
 * kind or mixes doctors, clinics and members. The mixed endpoint also remembers, per world and
 * user, which accounts were handed out. A strip request starts that memory afresh, and every later
 * single request adds to it.
 */
import { post, type Call } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse } from '../../frame/reply'
import { allAccounts, briefUser } from '../../records/accounts'
import { clinics } from '../../records/clinics'
import { doctors } from '../../records/doctors'
import { followKinds, isMarked } from '../../records/marks'
import { associations, factories } from '../../records/organisations'
import { perWorld, type World } from '../../world'

interface Suggested {
  id: number
  /** As the follow request numbers the kinds. */
  type: number
  name: string
  avatar: string | null
  desc: string
}

/** Everybody of a kind whom somebody could follow. */
function accountsOf(world: World, type: number): Suggested[] {
  // An account of type 3 counts as media and one of type 2 is left out of both lists, so the two
  // calls never share an account.
  const people = (isMedia: boolean) =>
    allAccounts(world)
      .filter((account) => (account.type === 3) === isMedia && account.type !== 2)
      .map((account) => ({ ...briefUser(account), type, desc: account.info.desc }))
  if (type === 0) return people(false)
  if (type === 1) return clinics(world).all.map(({ id, name, logo, desc }) => ({ id, type, name, avatar: logo, desc }))
  if (type === 2) return doctors(world).all.map(({ id, name, avatar, good_project }) => ({ id, type, name, avatar, desc: `擅长${good_project}` }))
  if (type === 3) return people(true)
  // A type outside 0 to 6, or 4, finds no source here and ends as an empty list.
  const organisations = type === 5 ? factories : type === 6 ? associations : undefined
  return organisations?.(world).all.map((organisation) => ({ ...organisation, type })) ?? []
}

function unfollowed({ world, userId }: Call, type: number): Suggested[] {
  const kind = followKinds[type] ?? ''
  // The user's own id is dropped only for kind 'user', since a clinic or doctor may happen to
  // carry the same number.
  return accountsOf(world, type).filter(({ id }) => !isMarked(world, 'follow', userId, kind, id) && !(kind === 'user' && id === userId))
}

/** Doctors, clinics and members take turns. */
function suggestionsFor(call: Call): Suggested[] {
  const kinds = [2, 1, 0].map((type) => unfollowed(call, type))
  const length = Math.max(...kinds.map((accounts) => accounts.length))
  // The longest list sets the number of rounds, and a list that has run out adds nothing. With two
  // doctors, one clinic and three members the order is doctor, clinic, member, doctor, member,
  // member.
  return Array.from({ length }, (_, place) => kinds.flatMap((accounts) => accounts[place] ?? [])).flat()
}

const firstCount = 10
/** Whom each user was shown last; guests share one place. */
const shownTo = perWorld(() => new Map<number, Set<string>>())
/**
 * The type is part of the key because ids repeat between kinds: clinic 5 gives "1 5" and doctor 5
 * gives "2 5".
 */
const keyOf = ({ type, id }: Suggested) => `${type} ${id}`

export const suggestions = [
  /** `maximum` 1 asks for a strip, 0 for one more account that was not shown yet. */
  post('/article/focuPush', (call) => {
    const { world, userId, params } = call
    const all = suggestionsFor(call)
    if (params.number('maximum')) {
      const first = all.slice(0, firstCount)
      // The strip replaces the old set rather than adding to it, so accounts shown before it can
      // come up again.
      shownTo(world).set(userId, new Set(first.map(keyOf)))
      return ok(first)
    }
    const shown = shownTo(world).get(userId) ?? new Set()
    const next = all.find((account) => !shown.has(keyOf(account)))
    if (!next) return refuse('暂时没有更多推荐了')
    // The set has to be stored again because it may be the new one made above for a user without
    // an entry.
    shownTo(world).set(userId, shown.add(keyOf(next)))
    return ok(next)
  }),

  post('/article/getUnFollowList', (call) => pagedInside(pageOf(unfollowed(call, call.params.number('type')), call.params))),
]
