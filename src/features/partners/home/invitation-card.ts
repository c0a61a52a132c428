import { defaultPicture, pictureAddress } from '@/shared/pictures/picture'

/** How many have joined, as the card has always said. */
const peopleNums = 19_899_926

/** Phones show the card at half its size, with two or three points to each pixel. */
const sharpness = 2

/** Why there is no card, as people are told. */
export class CardFault extends Error {}

/** Pictures from another host may be drawn, but only with its consent can the canvas be exported. */
function load(address: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const picture = new Image()
    picture.crossOrigin = 'anonymous'
    picture.onload = () => resolve(picture)
    picture.onerror = () => reject(new CardFault('小程序码下载失败'))
    picture.src = address
  })
}

/** The background brings every word that stays the same; the partner's face, name and code are drawn over it. */
export async function drawInvitationCard({ avatar, name, code }: { avatar?: string; name: string; code: string }): Promise<Blob> {
  const [background, face, qrCode] = await Promise.all([
    load(pictureAddress('static/partner/er-background.png')),
    load(pictureAddress(avatar || defaultPicture.member)),
    load(pictureAddress(code)),
  ])
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: 590 * sharpness, height: 800 * sharpness })
  const pen = canvas.getContext('2d')
  if (!pen) throw new CardFault('获取图片失败')
  pen.scale(sharpness, sharpness)

  pen.drawImage(background, 0, 0, 590, 800)
  pen.save()
  pen.beginPath()
  pen.arc(295, 100, 60, 0, 2 * Math.PI)
  pen.clip()
  pen.drawImage(face, 235, 40, 120, 120)
  pen.restore()

  const font = getComputedStyle(document.body).fontFamily
  pen.textAlign = 'center'
  pen.fillStyle = '#333'
  pen.font = `24px ${font}`
  pen.fillText(name, 295, 190, 400)
  pen.fillStyle = '#fff'
  pen.font = `28px ${font}`
  pen.fillText(peopleNums.toLocaleString('en'), 275, 490)
  pen.drawImage(qrCode, 203, 536, 184, 184)

  return new Promise((resolve, reject) => canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new CardFault('获取图片失败'))), 'image/png'))
}
