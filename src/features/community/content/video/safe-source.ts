import type { VideoFields } from '@/shared/pictures/picture'

/** Videos from outside are asked for safely, also where the server still names their old address. */
export function safeSource({ video_type, video, video_url }: VideoFields): VideoFields {
  return { video_type, video, video_url: video_url?.includes('https') ? video_url : video_url?.replace(/^http:/i, 'https:') }
}
