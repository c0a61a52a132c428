// npm run bench: measures the built app on this machine and prints the figures beside their goals
import { runnerImport } from 'vite'

// It measures while it is imported: what it loads later, the runner only finds until then
await runnerImport('./tests/bench.ts')
