/*
 * Receives files, tells their kind from their bytes and keeps them in memory, apart for each
 * world. `uploadLimit` belongs in front of `receiveUpload`, so that a body that is too large is
 * refused before it is parsed.
 */
import { randomUUID } from 'node:crypto'
import type { Context } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { refuse } from '../frame/reply'
import { perWorld, type World } from '../world'
import { kindOf, type FileKind } from './file-kind'

interface Upload extends FileKind {
  bytes: Uint8Array<ArrayBuffer>
}

const largestFile = 50 * 1024 * 1024
/**
 * Twenty files of the largest size, 1000 MB together.
 */
const roomForAll = 20 * largestFile

const uploads = perWorld(() => new Map<string, Upload>())

export const uploadAt = (world: World, path: string): Upload | undefined => uploads(world).get(path)

/** The app reads this reply itself, as a text. */
const answer = (context: Context, body: object, status?: 507) => context.text(JSON.stringify(body), status)

/**
 * Counts the whole request body with its form wrapping, so a file must be slightly smaller than 50
 * MB.
 */
export const uploadLimit = bodyLimit({
  maxSize: largestFile,
  onError: (context) => answer(context, refuse(`文件不能超过${largestFile / 1024 / 1024}MB`)),
})

/** Keeps a picture or a video for as long as the server runs. Guests may send one too. */
export const receiveUpload = (world: World) => async (context: Context) => {
  // A body that cannot be parsed is treated like a form without a file.
  const { file } = await context.req.parseBody().catch(() => ({ file: undefined }))
  if (!(file instanceof File)) return answer(context, refuse('请选择要上传的文件'))

  const bytes = new Uint8Array(await file.arrayBuffer())
  const kind = kindOf(bytes)
  if (!kind) return answer(context, refuse('只能上传图片或视频'))

  const kept = uploads(world)
  // There is no await between this sum and storing the file, so two uploads cannot both claim the
  // same room.
  const taken = Array.from(kept.values()).reduce((sum, upload) => sum + upload.bytes.length, 0)
  if (taken + bytes.length > roomForAll) return answer(context, refuse('服务器空间已满，请稍后再试'), 507)

  const pathfile = `upload/${randomUUID()}.${kind.extension}`
  kept.set(pathfile, { ...kind, bytes })
  return answer(context, { code: 0, message: '', pathfile })
}
