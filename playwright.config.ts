import { availableParallelism } from 'node:os'
import { defineConfig } from '@playwright/test'
import { launchOptions } from './tools/browser/browser.ts'

// The office and the journeys live in the phones' time zone, or their days would begin at different hours.
process.env.TZ = 'Asia/Shanghai'

// The runner empties its output folder at the start, so each run has its own. Workers inherit the name.
process.env.JOURNEY_OUTPUT ??= `build/e2e/${Date.now().toString(36)}-${process.pid}`

// The runner looks for a filter in the whole path, where "ai" would also find a checkout named "main".
const filters = /^(?:\w+(?: |$))*/.exec(process.argv.slice(3).join(' '))?.[0].match(/\w+/g)

export default defineConfig({
  testDir: 'e2e',
  testMatch: filters?.map(word => `*${word}*.journey.ts`) ?? '*.journey.ts',
  globalSetup: './e2e/setup.ts',
  outputDir: process.env.JOURNEY_OUTPUT,
  // A journey keeps two processors busy. With more at once, a toast is gone before its page gets a turn to be read.
  workers: Math.min(4, Math.ceil(availableParallelism() / 2)),
  fullyParallel: true,
  retries: 0,
  timeout: 240_000,
  expect: { timeout: 30_000 },
  reporter: 'list',
  reportSlowTests: null,
  use: { launchOptions: await launchOptions(), actionTimeout: 30_000, navigationTimeout: 60_000 },
})
