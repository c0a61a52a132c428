import type { ContentItem } from '@/api/types/content'
import type { MemberHome } from '@/api/types/diary'
import { msg } from '@/runtime/feedback'
import type { Post } from '@/shared/cards/posts'
import { durationText, isVideo, picturesOf } from '@/shared/content/item'
import { contentType, openContent } from '@/shared/links/open-content'
import { videoCover } from '@/shared/pictures/picture'

const gallery = 2

function open(item: ContentItem) {
  if (contentType(item) === gallery && !picturesOf(item).length) msg('该图册暂无内容')
  else openContent(item, { ownPlayer: true })
}

/** A post on its author's own page: its pictures up to three, a video with its length. */
export const memberPost = (item: ContentItem, { name = '' }: MemberHome): Post => ({
  open: () => open(item),
  author: { name, avatar: item.creatorInfo?.image },
  time: item.updateAt,
  title: item.title,
  text: item.description,
  ...(isVideo(item)
    ? { cover: videoCover(item), note: Number(item.video_duration) > 0 ? durationText(item.video_duration) : undefined }
    : { pictures: picturesOf(item).slice(0, 3) }),
})
