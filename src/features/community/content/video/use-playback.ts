import { onScopeDispose, ref, watch, type Ref } from 'vue'
import { onHide, onShow } from '@/runtime/page'

/** A video that plays whenever its page shows. A tap pauses it and lets it go on. */
export function usePlayback(player: Readonly<Ref<HTMLVideoElement | null>>) {
  const isPlaying = ref(false)
  /** Stops in the middle for what has yet to arrive. */
  const isWaiting = ref(false)
  const hasFailed = ref(false)
  /** From 0 to 1. */
  const progress = ref(0)
  let isShown = false

  /** Before the first tap a browser may refuse: then the play icon stays. */
  const play = () => player.value?.play().catch(() => {})
  const pause = () => player.value?.pause()

  onShow(() => {
    isShown = true
    void play()
  })
  onHide(() => {
    isShown = false
    pause()
  })

  const listeners = {
    play: () => (isPlaying.value = true),
    pause: () => (isPlaying.value = false),
    waiting: () => (isWaiting.value = true),
    playing: () => (isWaiting.value = false),
    error: () => {
      hasFailed.value = true
      isPlaying.value = isWaiting.value = false
    },
    timeupdate: () => (progress.value = player.value?.duration ? player.value.currentTime / player.value.duration : 0),
  }

  function tapVideoHover() {
    if (isPlaying.value) return pause()
    if (hasFailed.value) player.value?.load()
    hasFailed.value = false
    return play()
  }

  // The player comes with the record, often after the page has shown
  watch(player, (video) => {
    if (video && isShown) void play()
  })
  onScopeDispose(pause)

  return {
    isPlaying,
    isWaiting,
    hasFailed,
    progress,
    listeners,
    tapVideoHover,
    seek(to: number) {
      if (player.value?.duration) player.value.currentTime = to * player.value.duration
    },
  }
}
