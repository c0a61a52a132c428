import type { HTMLAttributes } from 'vue'

declare module 'vue' {
  /** What every component hands on to its outermost element. Anything else that it doesn't know is misspelt. */
  interface ComponentCustomProps {
    inert?: HTMLAttributes['inert']
    role?: string
    onClick?: HTMLAttributes['onClick']
    onFocus?: HTMLAttributes['onFocus']
    onBlur?: HTMLAttributes['onBlur']
    onLoad?: HTMLAttributes['onLoad']
  }
}
