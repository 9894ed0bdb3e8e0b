import { defineConfig, mergeConfig } from 'vitest/config'
import { zoneAtNoon } from './tools/zone.ts'
import browser, { webFirst } from './vite.config.ts'

// Workers inherit it.
process.env.TZ = zoneAtNoon()

/** Libraries that every screen test needs. They are pre-bundled once, as for the browser. */
const prepared = [
  'react',
  'react/jsx-runtime',
  'react/jsx-dev-runtime',
  'react-dom',
  'react-dom/client',
  'react-native-web',
  '@react-navigation/native',
  '@react-navigation/native-stack',
  '@react-navigation/bottom-tabs',
  'mobx',
]

/** React Navigation imports images of its own, which a test can't load. */
const noPictures = {
  name: 'no-pictures',
  resolveId: (id: string) => (id.endsWith('.png') ? '\0picture' : undefined),
  load: (id: string) => (id === '\0picture' ? 'export default ""' : undefined),
}

/** Since version 25 Node has a `localStorage` of its own, which would take the place of jsdom's. */
const withoutOwnStorage = process.allowedNodeEnvironmentFlags.has('--experimental-webstorage')
  ? ['--no-experimental-webstorage']
  : []

/** Tests run the app as the browser does, but in jsdom. */
export default mergeConfig(
  browser,
  defineConfig({
    root: '.',
    resolve: { mainFields: ['browser', 'module', 'main'] },
    test: {
      include: ['app/**/*.test.{ts,tsx}', 'office/**/*.test.ts', 'test/**/*.test.{ts,tsx}', 'tools/**/*.test.ts'],
      // The first screen of a cold run takes its time on a busy machine.
      testTimeout: 120_000,
      // A file ends only when the screens that it has opened are loaded.
      hookTimeout: 120_000,
      // test/setup.ts gives each file a clean page and fresh modules at a fraction of the cost of a new process.
      isolate: false,
      execArgv: withoutOwnStorage,
      environment: 'jsdom',
      environmentOptions: { jsdom: { url: 'http://localhost/' } },
      setupFiles: ['test/setup.ts'],
      deps: {
        optimizer: {
          client: {
            enabled: true,
            include: prepared,
            rolldownOptions: { resolve: { extensions: webFirst }, plugins: [noPictures] },
          },
        },
      },
      experimental: { fsModuleCache: true },
    },
  }),
)
