export { default as AppShell } from './AppShell.vue'
export { startRuntime, type RuntimeSettings } from './stack'
export type { Route, Tab } from './routes'
