// Builds the script packages for phones. `npm run phone` and `npm run bench` build through this file, too.
const { readFileSync } = require('node:fs')
const { join, sep } = require('node:path')
const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config')

const isLiteral = text => text.replace(/[^\w]/g, '\\$&')
const browserOnly = ['preview', 'office', 'e2e', 'test'].map(
  folder => new RegExp(`^${isLiteral(join(__dirname, folder) + sep)}`),
)

module.exports = mergeConfig(getDefaultConfig(__dirname), {
  resolver: {
    // What is made for a browser or a test never gets onto a phone: an import of it fails the build.
    blockList: [/\.web\.[jt]sx?$/, ...browserOnly],
  },
  // Metro keeps what it has built, but doesn't look at this file for changes.
  cacheVersion: readFileSync(join(__dirname, 'babel.config.cjs'), 'utf8'),
})
