import { onScopeDispose, ref } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { msg } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { isAccepted } from '@/shared/changes/answer'
import { pictureAddress } from '@/shared/pictures/picture'
import { wait } from '@/shared/time/wait'

/** Where the server put the picture that it drew. */
export type PosterReply = HttpReply<Reply<{ file: string }>>

const mostRetries = 6
const pause = 5000

/**
 * Asks for a poster. Drawing one takes the server a while: a request without an answer is sent again, up to six
 * times; a refusal is final. Nothing goes on once the page is closed.
 */
export function usePoster(ask: () => Promise<PosterReply>) {
  const page = usePage()
  const shareImage = ref('')
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  let newest = 0

  async function load() {
    const mine = ++newest
    state.value = 'loading'
    for (let retryCount = 0; ; retryCount++) {
      const answered = await ask().then(
        ({ data }) => data,
        () => undefined,
      )
      if (mine !== newest) return
      if (answered) return finish(isAccepted(answered) ? answered.data?.file : '')
      if (retryCount === mostRetries) return finish('')
      await wait(pause)
      if (mine !== newest) return
    }
  }

  function finish(file: string | undefined) {
    shareImage.value = pictureAddress(file)
    state.value = shareImage.value ? 'ready' : 'failed'
    // Over another page nobody would know what it speaks of
    if (state.value === 'failed' && page.shown.value) msg('获取图片失败')
  }

  onScopeDispose(() => newest++)
  void load()
  return { shareImage, state, load, lose: () => finish('') }
}
