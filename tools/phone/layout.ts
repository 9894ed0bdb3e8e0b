// Lays out the phone's screen with React Native's own layout engine. What native code measures there is estimated here: the
// size of texts, inputs and switches.
import yoga, { Edge, Errata, type MeasureFunction, MeasureMode, type Node } from 'yoga-layout'

export interface Size {
  width: number
  height: number
}

/** Points or a percentage. */
type Length = number | string

/** The props that this phone reads by name. React Native puts the style's fields among them. */
export interface Props
  extends Partial<Record<'left' | 'top' | 'width' | 'height' | 'gap' | 'columnGap', Length>>,
    Partial<Record<'padding' | 'paddingVertical' | 'paddingTop', Length>>,
    Partial<Record<'fontSize' | 'lineHeight' | 'numberOfLines' | 'activityState', number>>,
    Partial<Record<'step' | 'scrollEventThrottle' | 'snapToInterval', number>>,
    Partial<Record<'display' | 'position' | 'flexDirection' | 'flexWrap', string>>,
    Partial<Record<'stackPresentation' | 'screenOrientation' | 'textAlign' | 'resizeMethod', string>>,
    Partial<Record<'text' | 'title' | 'placeholder' | 'accessibilityLabel', string>>,
    Partial<Record<'horizontal' | 'visible' | 'hidden' | 'onLayout' | 'value' | 'allowFontScaling', boolean>>,
    Partial<Record<'secureTextEntry' | 'multiline' | 'autoFocus' | 'editable' | 'incognito' | 'refreshing', boolean>> {
  source?: { uri?: string; headers?: object }[]
  headers?: object
}

export interface ViewNode {
  tag: number
  /** The name of the native view. */
  view: string
  props: Props
  /** React's instance handle, which goes back with each event. */
  handle: unknown
  children: ViewNode[]
}

export interface Frame extends Size {
  x: number
  y: number
  /** The tag of the view that `x` and `y` are relative to. */
  parent?: number
  /** Whether it is a row whose views fill a line to a hair, so that rounding decides which of them wrap. */
  isTight: boolean
}

export const textOf = (node: ViewNode): string =>
  node.view === 'RCTRawText' ? (node.props.text ?? '') : node.children.map(textOf).join('')
export const isText = (node: ViewNode) => node.view === 'RCTText' || node.view === 'RCTSelectableText'
export const isInput = (node: ViewNode) => node.view.includes('TextInput')
export const isSwitch = (node: ViewNode) => node.view.endsWith('Switch')
export const isModal = (node: ViewNode) => node.view === 'ModalHostView'
export const isScroll = (node: ViewNode) => node.view === 'RCTScrollView' || node.view === 'AndroidHorizontalScrollView'

type Setters = Record<string, (...values: unknown[]) => void>
/** Hands a field of a style to the engine. */
const fields = new Map<string, (node: Setters, value: unknown) => void>()

const aligns = 'auto flex-start center flex-end stretch baseline space-between space-around space-evenly'
/** The engine takes a word by its place in this order. */
const words: Record<string, string> = {
  alignContent: aligns,
  alignItems: aligns,
  alignSelf: aligns,
  display: 'flex none contents',
  flexDirection: 'column column-reverse row row-reverse',
  flexWrap: 'nowrap wrap wrap-reverse',
  justifyContent: 'flex-start center flex-end space-between space-around space-evenly',
  overflow: 'visible hidden scroll',
  position: 'static relative absolute',
}
const numbers = 'width height minWidth minHeight maxWidth maxHeight aspectRatio flex flexGrow flexShrink flexBasis'
for (const field of [...Object.keys(words), ...numbers.split(' ')]) {
  const setter = field === 'position' ? 'setPositionType' : `set${field[0].toUpperCase()}${field.slice(1)}`
  const order = words[field]?.split(' ')
  fields.set(field, (node, value) => node[setter](order ? order.indexOf(String(value)) : value))
}
const edges = ['Left', 'Top', 'Right', 'Bottom', 'Start', 'End', 'Horizontal', 'Vertical', '']
for (const [edge, side] of edges.entries()) {
  fields.set(`margin${side}`, (node, value) => node.setMargin(edge, value))
  fields.set(`padding${side}`, (node, value) => node.setPadding(edge, value))
  fields.set(`border${side}Width`, (node, value) => node.setBorder(edge, value))
  if (edge <= Edge.End) fields.set(side.toLowerCase(), (node, value) => node.setPosition(edge, value))
}
for (const [gutter, field] of ['columnGap', 'rowGap', 'gap'].entries())
  fields.set(field, (node, value) => node.setGap(gutter, value))

function setStyle(node: Node, props: Props) {
  for (const name in props) {
    const value = props[name as keyof Props]
    if (value !== undefined && value !== null) fields.get(name)?.(node as unknown as Setters, value)
  }
}

/** Measures a text or an input. Chinese letters are square, and all others are taken for about half as wide. */
function measure(view: ViewNode, fontScale: number): MeasureFunction {
  const scale = view.props.allowFontScaling === false ? 1 : fontScale
  /** The widths of its lines before any is broken. */
  const lines = [0]
  let lineHeight = 0
  function add(text: string, size: number) {
    for (const letter of text) {
      if (letter === '\n') lines.push(0)
      else lines[lines.length - 1] += letter >= '\u2e80' ? size : size * 0.56
    }
  }
  function read({ props, children }: ViewNode, outer: number) {
    const size = props.fontSize ? props.fontSize * scale : outer
    lineHeight = Math.max(lineHeight, props.lineHeight ? props.lineHeight * scale : size * 1.3)
    if (isInput(view)) add(props.text || props.placeholder || '', size)
    else
      for (const child of children) {
        if (child.view === 'RCTRawText') add(textOf(child), size)
        else if (child.view === 'RCTVirtualText') read(child, size)
        else lines[lines.length - 1] += Number(child.props.width) || 0
      }
  }
  read(view, 14 * scale)
  const widest = Math.max(...lines)
  const most = isInput(view) && !view.props.multiline ? 1 : view.props.numberOfLines || Number.POSITIVE_INFINITY

  return (width, widthMode, height, heightMode) => {
    const room = widthMode === MeasureMode.Undefined ? widest : width
    let count = 0
    // The engine hands a text's own width back a hair smaller.
    for (const line of lines) count += Math.ceil(line / Math.max(room, lineHeight) - 0.01) || 1
    const own = Math.min(count, most) * lineHeight
    return {
      width: Math.min(widest, room),
      height: heightMode === MeasureMode.Undefined ? own : Math.min(own, height),
    }
  }
}

/** See `isTight` of a frame. */
function isTight(row: Node, { props, children }: ViewNode) {
  if (props.flexWrap !== 'wrap' || props.flexDirection !== 'row') return false
  const gap = Number(props.columnGap ?? props.gap ?? 0)
  let room = row.getComputedWidth()
  for (const edge of [Edge.Left, Edge.Right]) room -= row.getComputedPadding(edge) + row.getComputedBorder(edge)
  let [rest, count] = [room, 0]
  for (const [index, view] of children.entries()) {
    if (view.props.display === 'none' || view.props.position === 'absolute') continue
    // What is as wide as its text differs from day to day.
    if (!view.props.width && textOf(view)) return false
    const node = row.getChild(index)
    const width = node.getComputedWidth() + node.getComputedMargin(Edge.Left) + node.getComputedMargin(Edge.Right)
    count++
    rest -= count > 1 ? gap + width : width
    // The engine divides a row into two or four without a remainder.
    const needed = !gap && (count === 2 || count === 4) ? -0.01 : 0.01
    if (count > 1 && rest < needed) {
      if (rest > -0.5) return true
      rest = room - width
      count = 1
    }
  }
  return false
}

const config = yoga.Config.create()
config.setErrata(Errata.All)
// Nothing is rounded to whole pixels, or a row that is too wide by a hair would look as if it fitted.
config.setPointScaleFactor(0)

/** Lays out a tree in a window and returns the frame of each view by its tag. */
export function layOut(roots: ViewNode[], { width, height, fontScale }: Size & { fontScale: number }) {
  const all: { view: ViewNode; node: Node; parent?: number }[] = []
  function build(view: ViewNode, parent?: number) {
    const node = yoga.Node.create(config)
    // A modal has a window of its own.
    all.push({ view, node, parent: isModal(view) ? undefined : parent })
    setStyle(node, view.props)
    if (isModal(view)) setStyle(node, { position: 'absolute', left: 0, top: 0, width, height })
    if (isSwitch(view)) setStyle(node, { width: 51, height: 31 })
    if (isText(view) || isInput(view)) node.setMeasureFunc(measure(view, fontScale))
    else for (const [index, child] of view.children.entries()) node.insertChild(build(child, view.tag), index)
    return node
  }
  const screen = yoga.Node.create(config)
  for (const [index, root] of roots.entries()) screen.insertChild(build(root), index)
  screen.calculateLayout(width, height)

  const frames = new Map<number, Frame>()
  for (const { view, node, parent } of all)
    frames.set(view.tag, {
      x: node.getComputedLeft(),
      y: node.getComputedTop(),
      width: node.getComputedWidth(),
      height: node.getComputedHeight(),
      parent,
      isTight: isTight(node, view),
    })
  screen.freeRecursive()
  return frames
}

/** The frame of a view, with its position on the whole screen. */
export function placeOf(frames: Map<number | undefined, Frame>, tag: number | undefined) {
  const own = frames.get(tag)
  if (!own) return undefined
  let [x, y] = [own.x, own.y]
  for (let up = frames.get(own.parent); up; up = frames.get(up.parent)) [x, y] = [x + up.x, y + up.y]
  return { ...own, pageX: x, pageY: y }
}
