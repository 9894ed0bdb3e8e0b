import { beforeEach, expect, test } from 'vitest'
import { createNativeHost } from '../../../../preview/nativeHost'
import { emit } from '../events'
import { pickPeople } from './pick'

const chen = { id: 'u4', name: '陈思远' }
const lin = { id: 'u1', name: '林晓' }

/** Answers come when the test says so. */
let answers: ((people: (typeof lin)[]) => void)[] = []
beforeEach(() => {
  answers = []
  window.nativeHost = createNativeHost('android', done => void answers.push(done))
})

type How = Parameters<typeof pickPeople>[1]
test.each<[what: string, How, picked: (typeof lin)[], told: object[]]>([
  ['the host calls back', {}, [lin, chen], [lin, chen]],
  ['one of two', { one: true }, [lin, chen], [lin]],
  ['nobody', {}, [], []],
  ['the host answers with a text', { channel: 'handle_man' }, [lin, chen], [lin, chen]],
  ['one, under a channel', { channel: 'handle_man', one: true }, [lin, chen], [lin]],
  ['people for a document', { channel: 'documentEdit', access: 1 }, [chen], [chen]],
])('%s', (_what, how, picked, told) => {
  const heard: object[][] = []
  pickPeople({ isAlive: true }, how, people => heard.push(people))
  expect(heard).toEqual([])
  answers[0](picked)
  answers[0]([lin])
  expect(heard).toEqual([told])
})

test("the app's root passes on what the host replies to it", () => {
  const heard: object[][] = []
  pickPeople({ isAlive: true }, { channel: 'workOrderFzr' }, people => heard.push(people))
  expect(window.nativeHost?.calls).toEqual([{ name: 'selectUser2', args: ['chooseUserList', 'workOrderFzr'] }])
  emit('workOrderFzr', [chen])
  expect(heard).toEqual([[chen]])
})

test.each<[string, How]>([
  ['with a callback', {}],
  ['under a channel', { channel: 'copy_user_page' }],
])('only the newest request of a mounted page gets its response, %s', (_what, how) => {
  const heard: string[] = []
  const first = { isAlive: true }
  const second = { isAlive: true }
  pickPeople(first, how, () => heard.push('first'))
  pickPeople(second, how, () => heard.push('second'))
  answers[1]([chen])
  answers[0]([chen])
  expect(heard).toEqual(['second'])
  pickPeople(first, how, () => heard.push('closed'))
  first.isAlive = false
  answers[2]([chen])
  expect(heard).toEqual(['second'])
})

test('an answer that can not be read counts as nobody', () => {
  const heard: object[][] = []
  pickPeople({ isAlive: true }, { channel: 'handle_man' }, people => heard.push(people))
  emit('handle_man', '{broken')
  expect(heard).toEqual([[]])
})

test.each(['android', 'ios'] as const)(
  'a prepared answer of the stand-in host takes the place of its list (%s)',
  os => {
    window.nativeHost = createNativeHost(os, done => void answers.push(done))
    window.nativeHost.answers.selectUser = JSON.stringify([lin])
    const heard: object[][] = []
    pickPeople({ isAlive: true }, { channel: 'handle_man' }, people => heard.push(people))
    expect(heard).toEqual([[lin]])
    expect(answers).toEqual([])
  },
)
