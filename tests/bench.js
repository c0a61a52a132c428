// npm run bench: measures the built app on this machine and prints the figures beside their goals
import { runnerImport } from 'vite'

const { module } = await runnerImport('./tests/bench.ts')
await module.bench()
