// Screens that must not get slower as they fill: each is measured with much in it and with little.
import { subscribe, unsubscribe } from 'node:diagnostics_channel'
import { setTimeout as pause } from 'node:timers/promises'
import type { HistoryParams } from '../../app/lq_oa/ai/core/records.ts'
import { type Navigation, until } from '../phone/routes.ts'
import {
  collectGarbage,
  compare,
  type Figure,
  inTurns,
  patience,
  type Setup,
  signedInPhone,
  stop,
  timeOf,
} from './measure.ts'

type Storage = typeof import('../../app/lq_oa/core/session/storage.ts')
type Settings = typeof import('../../app/lq_oa/core/settings.ts')
type SignedIn = Awaited<ReturnType<typeof signedInPhone>>

/** Waits until the script is idle and a list has rendered its last batch of rows. */
async function rest(phone: SignedIn) {
  for (let before = -1; phone.scriptTime() - before > 0.2; await phone.run('')) {
    before = phone.scriptTime()
    await pause(120)
  }
}

/** Prepares a phone for each of two sizes, and then measures them in turns. */
async function bySize(
  setup: Setup,
  sizes: [much: number, little: number],
  rounds: number,
  prepare: (phone: SignedIn, size: number) => Promise<() => Promise<number>>,
) {
  const phones = await Promise.all(sizes.map(() => signedInPhone(setup)))
  const measures = await Promise.all(phones.map((phone, i) => prepare(phone, sizes[i])))
  const [much, little] = await inTurns(rounds, measures)
  phones.forEach(stop)
  return compare(much, little)
}

/** The time until one more page is rendered and the script is idle. The rounds load the pages around the given one. */
export async function list(setup: Setup): Promise<Figure[]> {
  const rounds = 15
  const result = await bySize(setup, [100, 10], rounds, async (phone, size) => {
    phone.push('MessageCenter', {})
    await phone.waitFor('第1页第1条', patience)
    let page = 1
    const scrollOn = async () => {
      page++
      const deadline = Date.now() + patience
      while (!phone.texts().includes(`第${page}页第1条`)) {
        if (Date.now() > deadline) throw new Error(`Page ${page} never came`)
        await phone.scrollToEnd()
        await pause(5)
      }
    }
    while (page < size - rounds / 2 - 2) await scrollOn()
    await rest(phone)
    return () => timeOf(phone, () => scrollOn().then(() => rest(phone)))
  })
  return [{ name: 'list: page 100 / page 10', unit: 'ms', ...result, aim: 1.2 }]
}

export async function form(setup: Setup): Promise<Figure[]> {
  const text = '下周三到上海拜访客户并参加项目验收会'
  const result = await bySize(setup, [30, 3], 21, async (phone, size) => {
    phone.push('NewApprovalDetailPage', { processId: size })
    await phone.waitFor(`请填写第${size}项`, patience)
    await rest(phone)
    const typeText = async () => {
      for (let length = 1; length <= text.length; length++) await phone.type('请填写第1项', text.slice(0, length))
      await phone.waitFor(text)
    }
    return async () => (await timeOf(phone, typeText)) / text.length
  })
  return [{ name: 'form: key stroke among 30 controls / 3', unit: 'ms', ...result, aim: 1.5 }]
}

/** A chunk of four characters is received and typed out. All earlier messages are in the list, not only the last ten. */
export async function chat(setup: Setup): Promise<Figure[]> {
  const result = await bySize(setup, [500, 5], 7, async (phone, size) => {
    const { localRecords } = await phone.exportsOf<Storage>('core/session/storage.ts')
    const { navigationRef } = await phone.exportsOf<Navigation>('core/navigation/navigation.ts')
    await rest(phone)
    localRecords.saveConversationId('1', 1, 'aiChat')
    return async () => {
      phone.push('MessageListContainPage', { aiType: 'aiChat' })
      await phone.waitFor('第1句', patience)
      await phone.press('更多')
      await phone.press('历史对话')
      // As the history does when an answer is chosen: the conversation opens back to that one, here its oldest.
      const choice = navigationRef.getRootState()?.routes.at(-1)?.params as HistoryParams
      choice.callback?.({ conversationId: `${size}`, chatAiPlatform: 1, id: 'm0' })
      navigationRef.goBack()
      await phone.waitFor(`第${size}句`, patience)
      await phone.waitFor('第1句', patience)
      await phone.type('请输入 或 点击以上话题', '怎么写周报')
      // A press ends when the phone has nothing left to do, which can be as late as the answer's end.
      const sent = phone.press('发送')
      await phone.waitFor(/^(明确目标){2}/, patience)
      const before = { time: phone.scriptTime(), length: typedLength(phone) }
      await phone.waitFor(/目标。/, patience)
      const time = ((phone.scriptTime() - before.time) / (typedLength(phone) - before.length)) * 4
      await sent
      navigationRef.goBack()
      await rest(phone)
      localRecords.saveConversationId('1', 1, 'aiChat')
      return time
    }
  })
  return [{ name: 'chat: streamed piece under 500 messages / 5', unit: 'ms', ...result, aim: 1.5 }]
}

const typedLength = (phone: SignedIn) => phone.texts().find(text => text.startsWith('明确目标'))?.length ?? 0

/** The typing timer is fired by hand, so that the bench needn't wait for all the characters before. */
export async function answer(setup: Setup): Promise<Figure[]> {
  const [rounds, steps] = [8, 5]
  const result = await bySize(setup, [4000, 100], rounds, async (phone, size) => {
    phone.push('MessageListContainPage', { aiType: 'aiChat' })
    await phone.waitFor('更多', patience)
    await phone.type('请输入 或 点击以上话题', `${size}`)
    await rest(phone)
    await phone.run(
      '{ const every = setInterval; setInterval = run => { setInterval = every; globalThis.typeCharacter = run } }',
    )
    const type = (count: number) => phone.run(`for (let i = 0; i < ${count}; i++) globalThis.typeCharacter?.()`)
    await phone.press('发送')
    // At first the question is still on its way.
    const deadline = Date.now() + patience
    while (!phone.texts().some(text => text.includes('最后'))) {
      if (Date.now() > deadline) throw new Error('The answer never came')
      await type(10)
    }
    const typeSteps = async () => {
      for (let step = 0; step < steps; step++) await type(1)
    }
    return async () => (await timeOf(phone, typeSteps)) / steps
  })
  return [{ name: 'answer: a character after 4,000 / after 100', unit: 'ms', ...result, aim: 1.5 }]
}

/** Both tracks are measured over their last 90 steps, where the played line is longest. */
export async function track(setup: Setup): Promise<Figure[]> {
  const [rounds, steps] = [8, 10]
  const result = await bySize(setup, [10_000, 100], rounds, async (phone, size) => {
    phone.push('ViewingTrajectoriesPage', { itemDic: { deviceIMEI: `${size}`, userName: '林晓岚' } })
    await until(() => phone.hasLabel('播放'), 'the track')
    await rest(phone)
    // The playback's timer is fired by hand: at its own pace the long track would take more than an hour.
    await phone.run(
      '{ const every = setInterval; setInterval = run => { setInterval = every; globalThis.playStep = run } }',
    )
    await phone.press('播放')
    const play = async (count: number) => {
      for (let step = 0; step < count; step++) await phone.run('playStep()')
    }
    await play(size - (rounds + 1) * steps)
    return async () => (await timeOf(phone, () => play(steps))) / steps
  })
  return [{ name: 'track: playback step among 10,000 points / 100', unit: 'ms', ...result, aim: 1.5 }]
}

function memoryInUse() {
  // Buffers are freed one collection after their owners.
  collectGarbage()
  collectGarbage()
  const { heapUsed, arrayBuffers } = process.memoryUsage()
  return (heapUsed + arrayBuffers) / 1e6
}

/** The most memory that an upload adds, sampled whenever the body of a request has been sent. */
export async function upload(setup: Setup): Promise<Figure[]> {
  const peakOf = async (megabytes: number) => {
    const files = new Map([['/downloads/洽谈.mp3', Buffer.alloc(megabytes * 1e6)]])
    const phone = await signedInPhone(setup, { platform: 'android', files })
    const { settings } = await phone.exportsOf<Settings>('core/settings.ts')
    settings.recordingServer = { production: setup.baseUrl, test: setup.baseUrl }
    phone.push('AddSummaryPage', { itemDic: { projectId: 'clue1' } })
    await phone.waitFor('录音文件:', patience)
    await phone.press('录音文件:')
    await rest(phone)
    const before = memoryInUse()
    let peak = before
    const sample = () => {
      peak = Math.max(peak, memoryInUse())
    }
    subscribe('undici:request:bodySent', sample)
    await phone.press('选取文件（仅限音频）')
    await phone.waitFor(/^洽谈\.mp3/, 3 * patience)
    unsubscribe('undici:request:bodySent', sample)
    stop(phone)
    return peak - before
  }
  const [large, small] = await inTurns(1, [() => peakOf(100), () => peakOf(10)])
  return [{ name: 'upload: peak memory for 100 MB / 10 MB', unit: 'MB', ...compare(large, small), aim: 1.5 }]
}
