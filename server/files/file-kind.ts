export interface FileKind {
  type: string
  extension: string
}

const kind = (type: string, extension: string): FileKind => ({ type, extension })

/** What a file really is, told from its first bytes; undefined unless it is a picture or a video that browsers only show. */
export function kindOf(bytes: Uint8Array): FileKind | undefined {
  const start = String.fromCharCode(...bytes.subarray(0, 12))
  if (start.startsWith('\xff\xd8\xff')) return kind('image/jpeg', 'jpg')
  if (start.startsWith('\x89PNG\r\n\x1a\n')) return kind('image/png', 'png')
  if (start.startsWith('GIF8')) return kind('image/gif', 'gif')
  if (start.startsWith('RIFF') && start.endsWith('WEBP')) return kind('image/webp', 'webp')
  if (start.startsWith('\x1aE\xdf\xa3')) return kind('video/webm', 'webm')
  return start.slice(4, 8) === 'ftyp' ? kindOfBrand(start.slice(8, 12)) : undefined
}

function kindOfBrand(brand: string): FileKind | undefined {
  if (brand === 'avif') return kind('image/avif', 'avif')
  if (/^(hei|hev|mif|msf)/.test(brand)) return kind('image/heic', 'heic')
  if (brand === 'qt  ') return kind('video/quicktime', 'mov')
  return brand.startsWith('M4A') ? undefined : kind('video/mp4', 'mp4')
}
