// The start and the size of both bundles.
import { statSync } from 'node:fs'
import { type Platform, platforms } from '../phone/device.ts'
import { type PhoneOptions, startPhone, type UsedModules } from '../phone/host.ts'
import {
  collectGarbage,
  compare,
  type Figure,
  inTurns,
  median,
  patience,
  type Setup,
  signedInPhone,
  stop,
} from './measure.ts'

const signInText = '欢迎登录岚雀OA'
const homeText = '工作台'
/** The name of the user's company comes with the first response. */
const homeData = '岚雀科技有限公司'

async function startTime(setup: Setup, file: string, text: string, options: PhoneOptions) {
  collectGarbage()
  const phone = startPhone(file, { props: { baseUrl: setup.baseUrl }, ...options })
  const time = await phone.waitFor(text, patience)
  stop(phone)
  return time
}

/** Gives, each time anew, what a phone has stored after a sign-in. */
async function storedSignIn(setup: Setup, platform: Platform) {
  const phone = await signedInPhone(setup, { platform })
  stop(phone)
  return () => ({ platform, storage: new Map(phone.storage), secrets: new Map(phone.secrets) })
}

export async function start(setup: Setup) {
  const figures: Figure[] = []
  for (const platform of platforms) {
    const bundle = setup.bundles[platform]
    const signedIn = await storedSignIn(setup, platform)
    const [signIn, floor, home, tabs, filled, empty] = await inTurns(61, [
      () => startTime(setup, bundle.app, signInText, { platform }),
      () => startTime(setup, bundle.floor, signInText, { platform }),
      () => startTime(setup, bundle.app, homeText, signedIn()),
      () => startTime(setup, bundle.tabs, homeText, { platform }),
      () => startTime(setup, bundle.app, homeData, signedIn()),
      () => startTime(setup, bundle.empty, '空', { platform }),
    ])
    figures.push(
      { name: `${platform}: start to sign-in / bare sign-in page`, unit: 'ms', ...compare(signIn, floor), aim: 1.6 },
      { name: `${platform}: start to sign-in / empty app`, unit: 'ms', ...compare(signIn, empty) },
      { name: `${platform}: start to home / bare home`, unit: 'ms', ...compare(home, tabs), aim: 1.5 },
      { name: `${platform}: start until the home has its data`, unit: 'ms', value: median(filled) },
    )
  }
  return figures
}

export const size = async ({ bundles }: Setup) =>
  platforms.map(
    (platform): Figure => ({
      name: `${platform}: bundle`,
      unit: 'MB',
      value: statSync(bundles[platform].app).size / 1e6,
      aim: 4,
    }),
  )

/** Prints the app's files and libraries that each start evaluates, each with all that it needs. */
export async function why(setup: Setup) {
  const { app, moduleIds } = setup.bundles.android
  const signedIn = await storedSignIn(setup, 'android')
  for (const [text, options] of [
    [signInText, { platform: 'android' }],
    [homeText, signedIn()],
  ] as const) {
    const used: UsedModules = new Map()
    await startTime(setup, app, text, { ...options, used })
    const rows = [...moduleIds].flatMap(([path, id]) => {
      const use = used.get(id)
      return use ? { path, ms: Number(use.ms.toFixed(2)), bytes: use.length } : []
    })
    console.log(`Until "${text}" stands: ${rows.length} files`)
    console.table(rows.sort((a, b) => b.ms - a.ms).slice(0, 30))
  }
}
