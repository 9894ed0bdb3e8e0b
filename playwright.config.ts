import { availableParallelism } from 'node:os'
import { defineConfig } from '@playwright/test'
import { launchOptions } from './tools/browser/browser.ts'
import { zoneAtNoon } from './tools/zone.ts'

// Office, journeys and phones share a time zone. Workers inherit the choice.
process.env.JOURNEY_ZONE ??= zoneAtNoon()
process.env.TZ = process.env.JOURNEY_ZONE

// The runner sets FORCE_COLOR for its workers, and Node warns of the two together.
delete process.env.NO_COLOR

// The runner empties its output folder at the start, so each run has its own. Workers inherit the name.
process.env.JOURNEY_OUTPUT ??= `build/e2e/${Date.now().toString(36)}-${process.pid}`

// The runner looks for a filter anywhere in the path, where "ai" also finds "training" and a checkout named "main". Here it
// must begin a word of the file's name: "leave" finds approvalLeave.
const filters = /^(?:\w+(?: |$))*/.exec(process.argv.slice(3).join(' '))?.[0].match(/\w+/g)
const startOfWord = (text: string) =>
  new RegExp(`(\\b${text}|${text[0].toUpperCase()}${text.slice(1)})\\w*\\.journey\\.ts$`)

export default defineConfig({
  testDir: 'e2e',
  testMatch: filters?.map(startOfWord) ?? '*.journey.ts',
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
