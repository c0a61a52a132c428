import { defineConfig } from 'vitest/config'

/** Whole flows in a real browser, against the built app. */
export default defineConfig({
  test: {
    include: ['tests/**/*.flow.ts'],
    testTimeout: 120_000,
    hookTimeout: 60_000,
    maxConcurrency: 16,
    globalSetup: 'tests/find-browser.ts',
  },
})
