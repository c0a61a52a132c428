export { default as AppShell } from './AppShell.vue'
export { startRuntime } from './stack'
export type { Route, Tab } from './routes'
