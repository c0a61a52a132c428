/*
 * Gathers the title, text, link and picture that go along when a post is shared.
 */
import type { ContentItem } from '@/api/types/content'
import { linkTo } from '@/runtime/navigation'
import { contentPage } from '@/shared/links/open-content'
import { pictureAddress, videoCover } from '@/shared/pictures/picture'
import type { ShareData } from '@/shared/share/share-target'
import { useSession } from '@/store/session'
import { isVideo, picturesOf } from './item'

const logo = 'static/user/icon-logo.png'

/** A post as it is passed on, for `ShareM` and `CommentBar`. */
export function shareOf(item: ContentItem): ShareData {
  // When this gives no page, `href` gets that empty value instead of a link.
  const page = contentPage(item)
  // The picture of a post that is no video is its first one, or the logo when it has none.
  return {
    title: item.title,
    summary: item.description,
    href: page && useSession().h5Url + linkTo(page, { articles_id: item.id }),
    imageUrl: isVideo(item) ? videoCover(item) : pictureAddress(picturesOf(item)[0] || logo),
  }
}
