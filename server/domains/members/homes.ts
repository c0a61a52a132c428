/*
 * Builds the head of a member's page in two shapes, a general one and one for self-media accounts.
 * Both take their counts from figuresOf and the reader's follow mark from isFollowed, so they
 * agree about the same account. The praise total is worked out from the records on each call
 * rather than stored.
 */
import type { MemberHome } from '@/api/types/diary'
import { selfMedia, type Account } from '../../records/accounts'
import { articles } from '../../records/articles'
import { centreCounts } from '../../records/counters'
import { diaries } from '../../records/diaries'
import { isMarked, likesOf } from '../../records/marks'
import type { Reader } from '../../records/reader'

/**
 * An article belongs to its creator_id, or to its media_id where the former is empty; a diary
 * knows a creator alone. Articles with 3 and 4 likes and a diary with 2 give a praise of 9, and an
 * account without posts gets 0.
 */
function figuresOf({ world }: Reader, account: Account) {
  const { id } = account
  const likes = [
    ...articles(world)
      .all.filter(({ creator_id, media_id }) => (creator_id || media_id) === id)
      .map((article) => likesOf(world, 'article', article)),
    ...diaries(world)
      .all.filter(({ creator_id }) => creator_id === id)
      .map((diary) => likesOf(world, 'diary', diary)),
  ]
  const { follow_num, fans_num } = centreCounts(world, id)
  return { follow_num, fans_num, praised: likes.reduce((sum, count) => sum + count, 0) }
}

/**
 * The mark runs from the reader to the account; with the ids swapped it would tell whether the
 * account follows the reader.
 */
const isFollowed = ({ world, userId }: Reader, { id }: Account) => Number(isMarked(world, 'follow', userId, 'user', id))

/** The head of a member's page. */
export const memberHome = (reader: Reader, account: Account): MemberHome => ({
  id: account.id,
  type: account.type === selfMedia ? selfMedia : 0,
  follow_id: account.id,
  avatar: account.avatar,
  name: account.name,
  isOwn: Number(account.id === reader.userId),
  follow: isFollowed(reader, account),
  info_desc: account.info.desc,
  info_tags: [
    ...(account.type === selfMedia ? [{ ico: 'icon/medal.png', name: '优质作者' }] : []),
    ...(account.info.city_name ? [{ ico: 'icon/pin.png', name: account.info.city_name.replace(/市$/, '') }] : []),
  ],
  ...figuresOf(reader, account),
})

/** The same of a self-media account. `focus_on`: 0 a guest reads it, 1 the account itself, 2 anybody else. */
export function selfMediaHome(reader: Reader, account: Account) {
  // focus_on below tests for a guest first, so the comparison of ids is made for signed-in readers
  // alone.
  const { follow_num, fans_num, praised } = figuresOf(reader, account)
  return {
    id: account.id,
    type: selfMedia,
    name: account.name,
    avatar: account.avatar,
    focus_num: follow_num,
    fans_count: fans_num,
    sum_like_num: praised,
    focus_on: !reader.userId ? 0 : reader.userId === account.id ? 1 : 2,
    is_focus: isFollowed(reader, account),
    userinfo: { desc: account.info.desc },
  }
}
