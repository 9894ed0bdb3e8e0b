import { fileURLToPath } from 'node:url'
import { defineConfig, type Plugin } from 'vite'
import { accounts } from './office/accounts.ts'
import { answerOverHttp } from './office/http.ts'

export const webFirst = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json']

/** Serves the stand-in for the office service together with the page. */
const office: Plugin = {
  name: 'office',
  configureServer(server) {
    server.middlewares.use(answerOverHttp)
    server.httpServer?.once('listening', () =>
      setTimeout(
        () => server.config.logger.info(`\n  手机号 ${accounts.staff.phone}  密码 ${accounts.staff.password}\n`),
        100,
      ),
    )
  },
  configurePreviewServer: server => void server.middlewares.use(answerOverHttp),
}

export default defineConfig({
  root: 'preview',
  publicDir: '../app/lq_oa/assets',
  plugins: [office],
  resolve: {
    alias: [
      { find: /^react-native$/, replacement: 'react-native-web' },
      {
        find: /^react-native-screens$/,
        replacement: fileURLToPath(new URL('preview/noNativeScreens.ts', import.meta.url)),
      },
    ],
    extensions: webFirst,
  },
  // Pre-bundled libraries are resolved by these settings, not by those above.
  optimizeDeps: {
    // Found only when their screen opens, these would make the page reload.
    include: ['leaflet', 'supercluster', 'eventsource-parser', 'react-dom'],
    rolldownOptions: { resolve: { extensions: webFirst } },
  },
  define: { __DEV__: JSON.stringify(true), global: 'globalThis' },
  server: { port: Number(process.env.PORT ?? 5173), strictPort: true, host: '127.0.0.1' },
  preview: { port: Number(process.env.PORT ?? 5173), strictPort: true },
  build: { outDir: '../build/preview', emptyOutDir: true },
})
