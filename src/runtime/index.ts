export { default as AppShell } from './AppShell.vue'
export { startRuntime } from './start'
export type { Route, Tab } from './routes'
