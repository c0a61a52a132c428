import { afterEach, beforeEach } from 'vitest'
import { beginTry, describePages } from './browser'

// Tests that run at the same time share their server
beforeEach(({ task }) => beginTry(!task.concurrent && !!task.result?.retryCount))

afterEach(async ({ task }) => {
  const error = task.result?.state === 'fail' && task.result.errors?.at(-1)
  if (error) error.message += `\n\n${await describePages()}`
})
