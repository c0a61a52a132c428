import { send } from '@/phone/http'
import { microblogBase } from './environment'

/** A post as the microblog service gives it. */
export interface MicroblogPost {
  /** "Tue May 31 17:46:55 +0800 2011". */
  created_at: string
  text: string
  user?: { screen_name: string; profile_image_url: string }
  pic_urls?: { thumbnail_pic: string }[]
}

interface Asked {
  /** Of the account whose posts are asked for. */
  access_token: string
  page?: number
  count?: number
}

/** The service is none of ours: it hears neither who is logged in nor anything else that our own calls carry. */
export async function userTimeline(asked: Asked): Promise<MicroblogPost[]> {
  const reply = await send<{ statuses?: MicroblogPost[] } | undefined>({
    url: `${microblogBase}/2/statuses/user_timeline.json`,
    method: 'GET',
    header: {},
    data: { ...asked },
    timeout: 10_000,
  })
  const posts = reply.statusCode === 200 ? reply.data?.statuses : undefined
  if (!Array.isArray(posts)) throw new Error('The microblog service gave no posts')
  return posts
}
