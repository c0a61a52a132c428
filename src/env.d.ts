/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly VITE_ENVIRONMENT?: string
  readonly VITE_API_HOST?: string
  readonly VITE_WEB_HOST?: string
  readonly VITE_IMAGE_HOST?: string
  readonly VITE_DOWNLOAD_HOST?: string
  readonly VITE_SITE_URL?: string
  readonly VITE_HOTLINE?: string
  readonly VITE_COMPANY_NAME?: string
  readonly VITE_OFFICE_ADDRESS?: string
  readonly VITE_ACCOUNT_NAME?: string
  readonly VITE_MAP_TILES?: string
  readonly VITE_MICROBLOG_URL?: string
  readonly VITE_WEB_START?: string
  readonly VITE_APP_STORE_URL?: string
  readonly VITE_ONE_TAP_ANDROID_ID?: string
  readonly VITE_ONE_TAP_ANDROID_KEY?: string
  readonly VITE_ONE_TAP_IOS_ID?: string
  readonly VITE_ONE_TAP_IOS_KEY?: string
  readonly VITE_ONE_TAP_AGREEMENT_URL?: string
  readonly VITE_ONE_TAP_PRIVACY_URL?: string
}

interface ImportMeta {
  readonly env: ImportMetaEnv
}

declare const __APP_VERSION__: string

/** What stands where in the server's answers: made of the contract by `build/answer-kinds.ts`. */
declare module 'virtual:answer-kinds' {
  export const values: Partial<Record<'text' | 'number' | 'boolean', string>>
  export const shapes: Partial<Record<'record' | 'list' | 'texts' | 'any', string>>
  export const promises: Record<string, string>
  export const markers: Partial<Record<'code' | 'status_code' | 'none', string>>
}

/** By which marker each call says that it went well, for the local server. */
declare module 'virtual:call-markers' {
  /** By path, for every call of the contract. */
  export const callMarkers: Record<string, 'code' | 'status_code' | 'none'>
}
