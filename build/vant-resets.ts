import type { Plugin } from 'vite'

/** Vant's resets reach every button and list of the app, as soon as its first picker opens: in a layer below the app's own global styles they give way to these. */
export const vantResets = (): Plugin => ({
  name: 'vant-resets',
  enforce: 'pre',
  transform: { filter: { id: /vant\/es\/style\/base\.css/ }, handler: (code) => `@layer base.vant {${code}}` },
})
