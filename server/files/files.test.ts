/*
 * Uploads files and reads pictures and videos back over HTTP, checking types, names, shapes and
 * byte ranges. The tests share one server, so uploads accepted earlier stay in its memory while
 * later ones run. Expected pictures are mostly compared with one another rather than with stored
 * copies, so a drawing can change without breaking them.
 */
import { expect, test } from 'vitest'
import { testServer } from '../testing'

const app = testServer()

/**
 * The type is declared as JPEG whatever the content, so a refusal shows that the bytes decide. The
 * reply is sent as text and has to be parsed here.
 */
async function upload(content: string | Uint8Array<ArrayBuffer>, name: string) {
  const body = new FormData()
  body.set('file', new File([content], name, { type: 'image/jpeg' }))
  const response = await app.fetch('/api/upload', { method: 'POST', body })
  return JSON.parse(await response.text()) as { code: number; message: string; pathfile?: string }
}

/**
 * The first three bytes mark a JPEG; the others only make the body recognisable when it comes
 * back.
 */
const jpeg = new Uint8Array([0xff, 0xd8, 0xff, 0xe0, 1, 2, 3])

test('serves an uploaded picture under a name of its own', async () => {
  const first = await upload(jpeg, '../../我的.jpg')
  const second = await upload(jpeg, '../../我的.jpg')
  // The pattern allows no dot or slash inside the name, so nothing of the "../../" sent by the
  // client can survive.
  expect(first.pathfile).toMatch(/^upload\/[\w-]+\.jpg$/)
  expect(second.pathfile).not.toBe(first.pathfile)

  const served = await app.fetch(`/image/${first.pathfile}?imageView2/2/w/200`)
  expect(served.headers.get('content-type')).toBe('image/jpeg')
  expect(served.headers.get('x-content-type-options')).toBe('nosniff')
  expect(new Uint8Array(await served.arrayBuffer())).toEqual(jpeg)
})

test.each([
  ['a script named like a picture', '<script>alert(1)</script>'],
  ['an SVG, which can hold scripts', '<svg xmlns="http://www.w3.org/2000/svg"/>'],
])('refuses %s', async (_what, content) => {
  expect(await upload(content, 'photo.jpg')).toMatchObject({ code: 1, message: '只能上传图片或视频' })
})

test('refuses files that are too large', async () => {
  // One megabyte over the limit, with a JPEG start so that its kind cannot be the reason for the
  // refusal.
  const large = new Uint8Array(51 * 1024 * 1024)
  large.set(jpeg)
  expect(await upload(large, 'photo.jpg')).toMatchObject({ code: 1, message: '文件不能超过50MB' })
})

const read = async (path: string) => (await app.fetch(`/image/${path}`)).text()

test('every path has a picture, and keeps it', async () => {
  // A width without a height leaves the drawing as it is; it is cut only when both are given and
  // differ.
  expect(await read('treatment/3.jpg')).toBe(await read('treatment/3.jpg?imageView2/1/w/400'))
  expect(await read('treatment/3.jpg')).not.toBe(await read('treatment/4.jpg'))
  // The lookahead fails if the root tag still has a second width, as a repeated attribute makes
  // the SVG invalid.
  expect(await read('treatment/3.jpg?imageView2/1/w/800/h/500')).toMatch(/^<svg width="800" height="500" preserveAspectRatio="xMidYMid slice"(?! [^>]*width=)/)
  expect(await read('video/9.mp4?vframe/jpg/offset/1')).toContain('<svg')
  // These include names that plain objects inherit, an encoded step to the parent folder and
  // "%ff", which cannot be decoded. Each must still end in a drawing instead of an error.
  for (const path of ['nothing', '', 'user/__proto__', 'constructor/1.jpg', '%2e%2e%2fpackage.json', '%ff']) {
    expect(await read(path), path).toMatch(/^<svg/)
  }
})

test('people and clinics that share a drawing still look different, and are drawn soundly', async () => {
  const paths = Array.from({ length: 32 }, (_, index) => index + 1).flatMap((number) =>
    [1, 2, 3].flatMap((variant) => ['avatar', 'doctor', 'clinic'].map((kind) => `${kind}/${number}-${variant}.jpg`)),
  )
  for (const path of paths) {
    const drawing = await read(path)
    // Variants are made by editing SVG text, so a group left open or closed twice would show up as
    // unequal counts.
    expect(drawing.match(/<g[ >]/g)?.length, path).toBe(drawing.match(/<\/g>/g)?.length)
  }
  // A name without a suffix counts as variant 1, so existing paths keep their look.
  expect(await read('clinic/4-1.jpg')).toBe(await read('clinic/4.jpg'))
  expect(await read('clinic/4-2.jpg')).not.toBe(await read('clinic/4.jpg'))
})

test('sends the part of a video that a phone asks for', async () => {
  const whole = new Uint8Array(await (await app.fetch('/image/video/1.mp4')).arrayBuffer())
  const part = async (range: string) => app.fetch('/image/video/1.mp4', { headers: { Range: range } })
  // Both ends of a range are included, so 0-9 is ten bytes. "-5" means the last five, and a start
  // equal to the length lies past the end and gets 416.
  const first = await part('bytes=0-9')
  expect(first.status).toBe(206)
  expect(first.headers.get('content-range')).toBe(`bytes 0-9/${whole.length}`)
  expect(new Uint8Array(await first.arrayBuffer())).toEqual(whole.slice(0, 10))
  expect((await (await part('bytes=-5')).arrayBuffer()).byteLength).toBe(5)
  expect((await part(`bytes=${whole.length}-`)).status).toBe(416)
})
