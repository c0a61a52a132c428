import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { answerKinds } from './build/answer-kinds.ts'
import { firstPaint } from './build/first-paint.ts'
import { fieldFiles, sharedFiles } from './build/fields.ts'
import { olderPhones } from './build/older-phones.ts'
import { serviceWorker } from './build/service-worker.ts'
import { buildSizes } from './build/sizes.ts'
import { vantResets } from './build/vant-resets.ts'
import { localServer } from './server/vite-plugin.ts'

const { version } = JSON.parse(readFileSync(new URL('package.json', import.meta.url), 'utf8')) as { version: string }
const port = Number(process.env.PORT) || 5173

export default defineConfig({
  plugins: [
    vue(),
    answerKinds(),
    vantResets(),
    localServer(),
    olderPhones(),
    firstPaint(),
    fieldFiles(),
    serviceWorker(),
    buildSizes({ home: 100, firstPage: 55, field: 130, whole: 700 }),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  define: {
    __APP_VERSION__: JSON.stringify(version),
    // No component is written in the older style: Vue leaves out what it would need
    __VUE_OPTIONS_API__: false,
  },
  // Copies that run side by side must not share what Vite prepares
  cacheDir: `node_modules/.vite/${port}`,
  server: { port, strictPort: true, open: process.stdout.isTTY },
  preview: { port, strictPort: true },
  build: {
    target: ['chrome105', 'safari16'],
    chunkSizeWarningLimit: 300,
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            // What every start needs, in one file
            { name: 'app', tags: ['$initial'], priority: 1 },
            ...sharedFiles,
          ],
        },
      },
    },
  },
  test: {
    restoreMocks: true,
    unstubGlobals: true,
    // Node's own storage, since version 25, would hide the one of the tests' browser
    execArgv: 'localStorage' in globalThis ? ['--no-experimental-webstorage'] : [],
    projects: [
      { extends: true, test: { name: 'app', include: ['src/**/*.test.ts'], environment: 'happy-dom' } },
      { extends: true, test: { name: 'server', include: ['server/**/*.test.ts'], environment: 'node', isolate: false, testTimeout: 20_000 } },
    ],
  },
})
