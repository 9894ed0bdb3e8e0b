// What all measurements of the bench share: the phones, and how two results are compared.
import { accounts } from '../../office/accounts.ts'
import { type ModuleIds, moduleId } from '../phone/build.ts'
import type { Platform } from '../phone/device.ts'
import { type Phone, type PhoneOptions, startPhone } from '../phone/host.ts'
import { firstStart, type Navigation, signIn } from '../phone/routes.ts'

export interface Setup {
  bundles: Record<Platform, { app: string; floor: string; tabs: string; empty: string; moduleIds: ModuleIds }>
  baseUrl: string
}

export interface Figure {
  name: string
  unit: 'ms' | 'MB'
  value: number
  yardstick?: number
  ratio?: number
  /** The highest ratio that is good enough, or the highest value where there is no ratio. */
  aim?: number
}

export const patience = 60_000

export function collectGarbage() {
  if (!globalThis.gc) throw new Error('The bench needs --expose-gc')
  globalThis.gc()
}

export const median = (numbers: number[]) => [...numbers].sort((a, b) => a - b)[numbers.length >> 1]

/** Measures all in turns, so that a busy moment of the machine meets each of them. The first round only warms up. */
export async function inTurns(rounds: number, measures: (() => Promise<number>)[]) {
  const results = measures.map((): number[] => [])
  for (let round = 0; round <= rounds; round++)
    for (const turn of measures.keys()) {
      // What ran before affects the next one through the memory, so the order changes from round to round.
      const i = (round + (round % 2 ? measures.length - turn : turn) + (round >> 1)) % measures.length
      const result = await measures[i]()
      if (round) results[i].push(result)
    }
  return results
}

/** The ratio is taken within each round, whose two results met the same load. */
export const compare = (values: number[], yardsticks: number[]) => ({
  value: median(values),
  yardstick: median(yardsticks),
  ratio: median(values.map((value, round) => value / yardsticks[round])),
})

/** The processor time that the phone's script takes during an action. */
export async function timeOf(phone: Phone, action: () => Promise<unknown>) {
  collectGarbage()
  const before = phone.scriptTime()
  await action()
  return phone.scriptTime() - before
}

/** Throws if the app had errors, because then its figures mean nothing. */
export function stop(phone: Phone) {
  phone.stop()
  if (phone.errors.length) throw new Error(phone.errors.join('\n'))
}

export async function signedInPhone({ bundles, baseUrl }: Setup, options: PhoneOptions = { platform: 'android' }) {
  const { app, moduleIds } = bundles[options.platform]
  const phone = startPhone(app, { props: { baseUrl }, ...options })
  await firstStart(phone, options.platform)
  await signIn(phone, accounts.staff)
  await phone.waitFor('工作台', patience)
  /** What a file of app/lq_oa exports on this phone. */
  const exportsOf = async <Exports>(path: string) => (await phone.evaluate<[Exports]>([moduleId(moduleIds, path)]))[0]
  const { push } = await exportsOf<Navigation>('core/navigation/navigation.ts')
  return { ...phone, exportsOf, push }
}
