import { atRoot, outside } from '../../frame/endpoints'
import { pageOf } from '../../frame/reply'
import { accountBehind, postsOf } from '../../records/doctor-posts'
import { hour } from '../../records/times'

/** "Tue May 31 17:46:55 +0800 2011", as that service writes its times. */
const timeText = (time: number) => new Date(time + 8 * hour).toUTCString().replace(/^(\w+), (\d+) (\w+) (\d+) ([\d:]+) GMT$/, '$1 $3 $2 $5 +0800 $4')

/** So many come when nobody says how many. */
const few = 5

/** Stands in for the outside microblog on which doctors write. */
export const microblog = atRoot(
  outside('GET', '/simulated/2/statuses/user_timeline.json', ({ world, params, origin }) => {
    const doctor = accountBehind(world, params.text('access_token'))
    if (!doctor) return { error: 'invalid_access_token', error_code: 21332 }
    const address = (picture: string) => `${origin}/image/${picture}`
    const user = { screen_name: `${doctor.name}医生`, profile_image_url: address(doctor.avatar) }
    const { rows, total } = pageOf(postsOf(world, doctor), params, params.number('count') || few)
    const statuses = rows.map(({ text, pictures, at }) => ({
      created_at: timeText(at),
      text,
      user,
      pic_urls: pictures.map((picture) => ({ thumbnail_pic: address(picture) })),
    }))
    return { statuses, total_number: total }
  }),
)
