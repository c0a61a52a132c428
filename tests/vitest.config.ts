import { defineConfig } from 'vitest/config'

/** Whole flows in a real browser, against the built app. */
export default defineConfig({
  test: {
    include: ['tests/**/*.flow.ts'],
    testTimeout: 120_000,
    hookTimeout: 60_000,
    maxConcurrency: 16,
    // As patient as the browser's own waiting
    expect: { poll: { timeout: 20_000 } },
    globalSetup: 'tests/find-browser.ts',
  },
})
