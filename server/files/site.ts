/*
 * Wraps stored HTML fragments in a page with a shared title scheme and style, for the paths listed
 * in `sitePages`.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Context } from 'hono'

/** The two pages of the product's web site that the app shows. */
export const sitePages = { '/guarantee.html': '隐私声明', '/account-cancel-agree.html': '注销须知' }

/**
 * Stands inside the page, so no stylesheet has to be fetched. The last rule hides the scroll bar
 * where the main pointer is not a finger.
 */
const style = `
  body { max-width: 720px; margin: 0 auto; padding: 16px 16px 48px; color: #222327; font: 14px/1.8 -apple-system, "PingFang SC", "Noto Sans CJK SC", sans-serif; overflow-wrap: anywhere }
  h1 { font-size: 20px; line-height: 1.5 } h2 { margin: 28px 0 8px; font-size: 16px } h3 { margin: 16px 0 4px; font-size: 14px }
  p, ul, ol { margin: 8px 0 } ul, ol { padding-left: 20px } li { margin: 4px 0 } .note { color: #686a73; font-size: 12px }
  table { width: 100%; border-collapse: collapse } th, td { padding: 8px; border: 1px solid #ededf0; text-align: left } th:first-child { width: 72px }
  @media not all and (pointer: coarse) { html { scrollbar-width: none } }`

export const serveSitePage = (context: Context) => {
  // The cast checks nothing: the handler must be routed only for keys of `sitePages`, which supply
  // both the title and the file name.
  const path = context.req.path as keyof typeof sitePages
  // Read at each request, so a changed text shows without a restart.
  const content = readFileSync(join(import.meta.dirname, '../content/site', path), 'utf8')
  return context.html(
    `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">` +
      `<title>${sitePages[path]}</title><style>${style}</style>${content}</html>`,
  )
}
