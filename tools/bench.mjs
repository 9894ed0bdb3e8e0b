// npm run bench: how long a phone takes until the app's first screen stands, and how big its package is, beside an app
// with one empty screen; and what the pages of a long list cost. Each start has a process of its own, as on a phone nothing
// is warm. `npm run bench -- --why` says what the start evaluates.
import { execFile } from 'node:child_process'
import { mkdir, rm, stat, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { listTimes } from './longList.mjs'
import { buildPackage, partsOf, root } from './phone/build.mjs'

const starter = join(root, 'tools/phone/start.mjs')
const firstText = '欢迎登录岚雀OA'
const rounds = 9

const emptyApp = `import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { AppRegistry, Text } from 'react-native'

const Stack = createNativeStackNavigator()
const Empty = () => <Text>空</Text>
const App = () => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Empty" component={Empty} />
    </Stack.Navigator>
  </NavigationContainer>
)
AppRegistry.registerComponent('ri-re', () => App)
`

const median = numbers => numbers.sort((a, b) => a - b)[numbers.length >> 1]

async function startTimes() {
  const entry = join(root, 'build/empty/index.tsx')
  await mkdir(join(root, 'build/empty'), { recursive: true })
  await writeFile(entry, emptyApp)
  const apps = [
    { name: 'this app', text: firstText },
    { name: 'one empty screen', text: '空', entry: 'build/empty/index.tsx' },
  ]
  const runs = await Promise.all(
    ['android', 'ios'].flatMap(platform =>
      apps.map(async ({ name, text, entry }) => ({
        platform,
        name,
        text,
        file: await buildPackage(platform, { entry, minify: true }),
        times: [],
      })),
    ),
  )
  // What an earlier build left compiled is of no use.
  await Promise.all(runs.map(({ file }) => rm(`${file}.compiled`, { force: true })))
  // In turns, so that a busy moment of this machine meets all of them.
  for (let round = 0; round < rounds; round++) {
    for (const { file, platform, text, times } of runs) {
      const { stdout } = await promisify(execFile)(process.execPath, [starter, file, platform, text])
      times.push(Number(stdout))
    }
  }
  const rows = {}
  for (const platform of ['android', 'ios']) {
    const [app, empty] = runs.filter(run => run.platform === platform)
    const [own, least] = [median(app.times), median(empty.times)]
    rows[`${platform}: first screen`] = {
      'this app': `${Math.round(own)} ms`,
      'one empty screen': `${Math.round(least)} ms`,
      ratio: (own / least).toFixed(2),
    }
    const [size, leastSize] = await Promise.all([app, empty].map(async run => (await stat(run.file)).size / 1e6))
    rows[`${platform}: package`] = {
      'this app': `${size.toFixed(1)} MB`,
      'one empty screen': `${leastSize.toFixed(1)} MB`,
      ratio: (size / leastSize).toFixed(2),
    }
  }
  return rows
}

/** The app's own files and libraries that are evaluated before the first screen stands, each with all that it needs. */
async function reasons() {
  const file = await buildPackage('android', { minify: true })
  const start = () => promisify(execFile)(process.execPath, [starter, file, 'android', firstText, 'why'])
  await rm(`${file}.compiled`, { force: true })
  await start()
  const used = new Map(JSON.parse((await start()).stdout))
  return [...partsOf(file)]
    .filter(([, part]) => used.has(part))
    .map(([path, part]) => ({ path, ms: Number(used.get(part).ms.toFixed(2)), bytes: used.get(part).length }))
    .sort((a, b) => b.ms - a.ms)
    .slice(0, 30)
}

/** What `npm run bench` tells, one function a table. */
const tables = process.argv.includes('--why') ? [reasons] : [startTimes, listTimes]

for (const table of tables) console.table(await table())
