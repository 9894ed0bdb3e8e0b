import { defineConfig, mergeConfig } from 'vitest/config'
import browser, { webFirst } from './vite.config.ts'

/** Packages that every test of a screen needs: prepared once, as the browser gets them. */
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

/** The navigators bring pictures of their own, which no test can load. */
const noPictures = {
  name: 'no-pictures',
  resolveId: (id: string) => (id.endsWith('.png') ? '\0picture' : undefined),
  load: (id: string) => (id === '\0picture' ? 'export default ""' : undefined),
}

/** Tests see the app as the browser does, in a page without a picture. */
export default mergeConfig(
  browser,
  defineConfig({
    root: '.',
    resolve: { mainFields: ['browser', 'module', 'main'] },
    test: {
      include: ['app/**/*.test.{ts,tsx}', 'office/**/*.test.ts', 'test/**/*.test.{ts,tsx}'],
      // The first screen of a cold run takes its time on a busy machine.
      testTimeout: 120_000,
      // test/setup.ts gives each file a clean page and fresh modules at a fraction of the cost of a new process.
      isolate: false,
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
