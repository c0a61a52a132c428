/**
 * What each page is opened with; `null` for nothing. The app's own stand in `src/pages.ts`. Texts, numbers and switches
 * arrive as texts in `page.query`, and may also come by a link from outside, or not at all. Records and lists arrive as
 * they are in `page.handed`: only another page of the app can have sent them.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Pages {}

/** What pickers and editors give back to the page under them: see `useHandBack`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface HandBacks {}

export type Path = keyof Pages

/** A page with what it is opened with: `push(...address)`. */
export type Address<P extends Path = Path> = P extends Path
  ? Pages[P] extends null
    ? [path: P, values?: undefined, title?: string]
    : Partial<Pages[P]> extends Pages[P]
      ? [path: P, values?: Pages[P], title?: string]
      : [path: P, values: Pages[P], title?: string]
  : never

/** Pages that share a component may each know names of their own. */
export type NameOf<P extends Path> = P extends Path ? keyof Pages[P] & string : never
type ValueOf<P extends Path, Name> = P extends Path ? (Name extends keyof Pages[P] ? NonNullable<Pages[P][Name]> : never) : never

export type QueryOf<P extends Path> = { readonly [Name in NameOf<P> as ValueOf<P, Name> extends object ? never : Name]?: string }
export type HandedOf<P extends Path> = { readonly [Name in NameOf<P> as ValueOf<P, Name> extends object ? Name : never]?: ValueOf<P, Name> }
