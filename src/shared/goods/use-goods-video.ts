import { nextTick, ref, type Ref } from 'vue'
import { networkType } from '@/phone/network'
import { getStorageSync } from '@/phone/storage'
import { onHide, onShow } from '@/runtime/page'

/**
 * The video of the first slide: the cover, then the player in its place. It starts by itself once, silently,
 * when the page first shows on Wi-Fi and nobody has started it before.
 */
export function useGoodsVideo(player: Readonly<Ref<Pick<HTMLVideoElement, 'play' | 'pause'> | null>>) {
  /** The player stands in place of the cover. */
  const isPlay = ref(false)
  /** The player is paused. */
  const isPlayBtn = ref(false)
  const isMuted = ref(true)
  let isFirst = 0

  async function play() {
    isPlayBtn.value = false
    await nextTick()
    // A browser may refuse; the person then still has the play icon
    await player.value?.play().catch(() => (isPlayBtn.value = isPlay.value))
  }

  function videoOpen() {
    isPlay.value = true
    if (isFirst === 0) isMuted.value = false
    isFirst++
    void play()
  }

  function videoOpen1() {
    isFirst++
    void play()
  }

  /** Back to the cover: the carousel moved on, or the page is covered. */
  function swiperChange() {
    player.value?.pause()
    isPlay.value = false
    isPlayBtn.value = false
  }

  async function startOnWifi() {
    const wifi = (await networkType()) === 'wifi'
    if (!wifi || String(getStorageSync('wifiAutoStatus')) === 'false') return
    if (isFirst++) return
    isPlay.value = true
    void play()
  }

  onShow(startOnWifi)
  onHide(swiperChange)

  return {
    isPlay,
    isPlayBtn,
    isMuted,
    videoOpen,
    videoOpen1,
    swiperChange,
    changeMuted: () => (isMuted.value = !isMuted.value),
    videoPlay: () => (isPlayBtn.value = false),
    videoPause: () => (isPlayBtn.value = isPlay.value),
    videoEnd: swiperChange,
  }
}
