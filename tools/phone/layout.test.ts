import { expect, test } from 'vitest'
import { layOut, type ViewNode } from './layout'
import { layoutFault } from './traps'

const window = { width: 360, height: 640, fontScale: 1 }
let tag = 0
const view = (props: object, ...children: ViewNode[]): ViewNode => ({
  tag: ++tag,
  view: 'RCTView',
  props,
  handle: null,
  children,
})
const text = (letters: string, props: object = {}): ViewNode => ({
  ...view(props, { ...view({ text: letters }), view: 'RCTRawText' }),
  view: 'RCTText',
})
const long = '字'.repeat(40)
const many = (count: number, props: object) => Array.from({ length: count }, () => view({ height: 10, ...props }))

/** What a phone shows: x, y, width and height of the children. */
test.each<[string, ViewNode, ...number[][]]>([
  [
    'a long text pushes its neighbour off the screen, because nothing shrinks by itself',
    view({ flexDirection: 'row' }, text(long, { lineHeight: 20 }), view({ width: 20, height: 20 })),
    [0, 0, 360, 40],
    [360, 0, 20, 20],
  ],
  [
    'with flexShrink it makes room',
    view({ flexDirection: 'row' }, text(long, { lineHeight: 20, flexShrink: 1 }), view({ width: 20, height: 20 })),
    [0, 0, 340, 40],
    [340, 0, 20, 20],
  ],
  [
    'flex takes what a fixed width leaves',
    view({ flexDirection: 'row', width: 300 }, view({ flex: 1 }), view({ width: 80, height: 10 })),
    [0, 0, 220, 10],
    [220, 0, 80, 10],
  ],
  ['a percentage of the height', view({ height: 60 }, view({ height: '50%' }, view({ height: 40 }))), [0, 0, 360, 30]],
  [
    'an absolute view without sides stands where its parent aligns it',
    view(
      { width: 100, height: 100, alignItems: 'center', justifyContent: 'center' },
      view({ position: 'absolute', width: 20, height: 40 }),
    ),
    [40, 30, 20, 40],
  ],
  [
    'border and padding count into the width',
    view({}, view({ width: 100, borderWidth: 5, paddingVertical: 10 }, view({ height: 1 }))),
    [0, 0, 100, 31],
  ],
  [
    'a row that wraps, with a gap',
    view({ flexDirection: 'row', flexWrap: 'wrap', width: 100, gap: 7 }, ...many(2, { width: 60 })),
    [0, 0, 60, 10],
    [0, 17, 60, 10],
  ],
])('%s', (_name, tree, ...expected) => {
  const frames = layOut([tree], window)
  expect(tree.children.map(child => frames.get(child.tag))).toMatchObject(
    expected.map(([x, y, width, height]) => ({ x, y, width, height })),
  )
})

const row = (props: object, ...children: ViewNode[]) => view({ flexDirection: 'row', ...props }, ...children)
const wrap = { flexWrap: 'wrap', paddingHorizontal: 4.8 }

test.each<[string, ViewNode, RegExp?]>([
  ['five fifths, of which a phone wraps the last', row(wrap, ...many(5, { width: '20%' })), /to a hair/],
  ['a little less than five fifths', row(wrap, ...many(10, { width: '19.9%' }))],
  ['quarters', row(wrap, ...many(8, { width: '25%' }))],
  ['two views and a gap that fill the row', row({ ...wrap, gap: 10.4 }, ...many(2, { width: 170 })), /to a hair/],
  ['views that lack much more than a hair', row(wrap, ...many(3, { width: 180 }))],
  ['a text beside one that takes the whole row', row({}, text(long), text('字', { flex: 1 })), /"字" gets no width/],
])('%s', (_name, tree, fault) => {
  const frames = layOut([tree], window)
  const faults = [tree, ...tree.children].flatMap(one => {
    const frame = frames.get(one.tag)
    return (frame && layoutFault(one, frame)) ?? []
  })
  expect(faults).toEqual(fault ? [expect.stringMatching(fault)] : [])
})
