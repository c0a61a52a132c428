import { defineConfig } from 'vitest/config'

/** Whole flows in a real browser, against the built app. */
export default defineConfig({
  test: {
    include: ['tests/**/*.flow.ts'],
    testTimeout: 300_000,
    hookTimeout: 180_000,
    maxConcurrency: 8,
    // A browser on a busy machine may lose a tap: what fails twice is a fault
    retry: process.env.CI ? 1 : 0,
    // As patient as the browser's own waiting
    expect: { poll: { timeout: 60_000 } },
    globalSetup: 'tests/find-browser.ts',
    setupFiles: 'tests/each-try.ts',
  },
})
