// How the bundles for phones are built. `npm run phone` and `npm run bench` use this file, too.
const { readFileSync } = require('node:fs')
const { join, sep } = require('node:path')
const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config')
const crashReports = require('@sentry/react-native/metro')

const isLiteral = text => text.replace(/[^\w]/g, '\\$&')
const browserOnly = ['preview', 'office', 'e2e', 'test'].map(
  folder => new RegExp(`^${isLiteral(join(__dirname, folder) + sep)}`),
)

const config = mergeConfig(getDefaultConfig(__dirname), {
  resolver: {
    // Code for a browser or a test must not get onto a phone: importing it fails the build.
    blockList: [/\.web\.[jt]sx?$/, ...browserOnly],
    // The map needs only Expo's native modules. Importing `expo` itself would replace `fetch` and `URL` and patch `FormData`.
    resolveRequest: (context, name, platform) =>
      context.resolveRequest(context, name === 'expo' ? 'expo-modules-core' : name, platform),
  },
  transformer: {
    // A phone evaluates a file when something in it is first used, not when it is imported. With `import`s left to Metro
    // that holds for default ones, too, in the app as in its libraries.
    getTransformOptions: async () => ({ transform: { experimentalImportSupport: true, inlineRequires: true } }),
  },
  // Metro's cache doesn't notice by itself that these files have changed.
  cacheVersion: ['.babelrc', 'babel.config.cjs'].map(name => readFileSync(join(__dirname, name), 'utf8')).join(''),
})

// The crash-report client's own switches leave out what it has only for browsers and servers.
module.exports = [
  crashReports.withSentryResolver,
  crashReports.withSentryFeedbackResolver,
  crashReports.withSentryExcludeServerOnlyResolver,
].reduce((all, leaveOut) => leaveOut(all), config)
