// What 'vant/es/image-preview/style' brings, but for the icons: their font weighs more than all the rest
import 'vant/es/style/base.css'
import 'vant/es/image/index.css'
import 'vant/es/loading/index.css'
import 'vant/es/overlay/index.css'
import 'vant/es/popup/index.css'
import 'vant/es/swipe/index.css'
import 'vant/es/swipe-item/index.css'
import 'vant/es/image-preview/index.css'
import './preview.css'

const turns = [
  ['prev', '上一张'],
  ['next', '下一张'],
] as const

/** What the library leaves to fingers and eyes. The viewer is the same element each time, and was shut off when it closed. */
export function openToAll(viewer: HTMLElement, count: number, turn: (way: 'prev' | 'next') => void) {
  viewer.removeAttribute('inert')
  viewer.removeAttribute('aria-hidden')
  viewer.setAttribute('aria-label', '查看图片')
  viewer.querySelector('.van-image-preview__index')?.setAttribute('role', 'status')
  const slides = viewer.querySelector('.van-swipe')
  slides?.setAttribute('role', 'img')
  slides?.setAttribute('aria-label', '图片')

  const closer = viewer.querySelector<HTMLElement>('.van-image-preview__close-icon')!
  closer.setAttribute('aria-label', '关闭')
  closer.tabIndex = 0
  closer.onkeydown = (event) => {
    if (event.key !== ' ' && event.key !== 'Enter') return
    // The same press would go on to the button that gets the focus back, and open it again
    event.preventDefault()
    closer.click()
  }

  viewer.querySelectorAll('.turn').forEach((button) => button.remove())
  for (const [way, words] of count > 1 ? turns : []) {
    const button = document.createElement('button')
    button.className = `turn ${way}`
    button.textContent = words
    button.onclick = () => turn(way)
    viewer.append(button)
  }
}
