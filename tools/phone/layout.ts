// A rough flexbox layout of the phone's screen: columns, rows, fixed sizes and `flex`. It's close enough for lists to render
// a screenful of rows, and for views that wait for their `onLayout`.

export interface Size {
  width: number
  height: number
}

/** Points or a percentage. */
type Length = number | string
type Side = 'Top' | 'Bottom' | 'Left' | 'Right'
type Edge = `${'margin' | 'padding'}${'' | Side | 'Vertical' | 'Horizontal'}`

/** The props that this phone reads. React Native puts the style's fields among them. */
export interface Props
  extends Partial<Record<Edge | Lowercase<Side> | 'width' | 'height' | 'minHeight', Length>>,
    Partial<Record<'flex' | 'flexGrow' | 'fontSize' | 'lineHeight' | 'numberOfLines' | 'activityState', number>>,
    Partial<Record<'step' | 'scrollEventThrottle' | 'snapToInterval', number>>,
    Partial<Record<'display' | 'position' | 'flexDirection' | 'flexWrap', string>>,
    Partial<Record<'stackPresentation' | 'screenOrientation' | 'textAlign' | 'resizeMethod', string>>,
    Partial<Record<'text' | 'title' | 'placeholder' | 'accessibilityLabel', string>>,
    Partial<Record<'horizontal' | 'visible' | 'hidden' | 'onLayout' | 'value', boolean>>,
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
}

const points = (value: Length | undefined, whole: number | undefined) =>
  typeof value === 'number'
    ? value
    : typeof value === 'string' && value.endsWith('%')
      ? (Number.parseFloat(value) / 100) * (whole ?? 0)
      : undefined
const edge = (props: Props, kind: 'margin' | 'padding', side: Side) =>
  points(
    props[`${kind}${side}`] ??
      props[`${kind}${side === 'Top' || side === 'Bottom' ? 'Vertical' : 'Horizontal'}`] ??
      props[kind],
    0,
  ) ?? 0
const isSpread = ({ props }: ViewNode) => (props.flex ?? props.flexGrow ?? 0) > 0
const fixed: Partial<Record<string, [width: number, height: number]>> = {
  RCTSwitch: [51, 31],
  AndroidSwitch: [51, 31],
  ActivityIndicatorView: [20, 20],
  AndroidProgressBar: [20, 20],
}

export const textOf = (node: ViewNode): string =>
  node.view === 'RCTRawText' ? (node.props.text ?? '') : node.children.map(textOf).join('')
export const isText = (node: ViewNode) => node.view === 'RCTText' || node.view === 'RCTSelectableText'
const isInput = (node: ViewNode) => node.view.includes('TextInput')
export const isScroll = (node: ViewNode) => node.view === 'RCTScrollView' || node.view === 'AndroidHorizontalScrollView'

/** Lays out a tree in a window and returns the frame of each view by its tag. */
export function layOut(roots: ViewNode[], window: Size & { fontScale: number }) {
  const frames = new Map<number, Frame>()
  const letterOf = ({ props }: ViewNode) => (props.fontSize ?? 14) * window.fontScale
  /** Only for a view that has its size. */
  const frameOf = (tag: number) => frames.get(tag) as Frame

  /** `height` is given where the parent sets it; percentages and scroll views are measured by `room`. */
  function size(
    node: ViewNode,
    parent: number | undefined,
    width: number,
    height: number | undefined,
    room: number,
  ): Frame {
    const { props } = node
    const given = height ?? points(props.height, room)
    const frame = { x: 0, y: 0, width, height: given ?? 0, parent }
    frames.set(node.tag, frame)
    if (isText(node)) {
      const letter = letterOf(node)
      const lines = Math.min(
        Math.ceil((textOf(node).length * letter) / Math.max(width, 1)) || 1,
        props.numberOfLines || 1e9,
      )
      frame.height = given ?? lines * (props.lineHeight ? props.lineHeight * window.fontScale : letter * 1.3)
      return frame
    }
    const left = edge(props, 'padding', 'Left')
    const top = edge(props, 'padding', 'Top')
    const inner = width - left - edge(props, 'padding', 'Right')
    const innerHeight = given === undefined ? undefined : given - top - edge(props, 'padding', 'Bottom')
    const isAcross = isScroll(node) ? props.horizontal === true : String(props.flexDirection).startsWith('row')
    const flow: ViewNode[] = []
    for (const child of node.children) {
      if (child.props.display === 'none') continue
      if (child.props.position === 'absolute' || child.view === 'ModalHostView') over.push([child, node.tag])
      else flow.push(child)
    }
    const used = isAcross ? across(flow, node, inner, innerHeight, room) : down(flow, node, inner, innerHeight, room)
    for (const child of flow) {
      const at = frameOf(child.tag)
      at.x += left
      at.y += top
    }
    frame.height =
      given ??
      Math.max(
        used + top + edge(props, 'padding', 'Bottom'),
        points(props.minHeight, room) ?? 0,
        isInput(node) ? 40 : 0,
      )
    if (isScroll(node)) frame.height = Math.min(frame.height, height ?? room)
    return frame
  }

  const widthOf = (child: ViewNode, inner: number) =>
    fixed[child.view]?.[0] ??
    points(child.props.width, inner) ??
    inner - edge(child.props, 'margin', 'Left') - edge(child.props, 'margin', 'Right')
  const around = (child: ViewNode) => edge(child.props, 'margin', 'Top') + edge(child.props, 'margin', 'Bottom')

  function down(flow: ViewNode[], node: ViewNode, inner: number, innerHeight: number | undefined, room: number) {
    const isSharing = (child: ViewNode) =>
      innerHeight !== undefined && !isScroll(node) && isSpread(child) && child.props.height === undefined
    let rest = innerHeight ?? 0
    for (const child of flow) {
      rest -= around(child)
      if (!isSharing(child))
        rest -= size(child, node.tag, widthOf(child, inner), fixed[child.view]?.[1], innerHeight ?? room).height
    }
    const shares = flow.filter(isSharing)
    for (const child of shares)
      size(child, node.tag, widthOf(child, inner), Math.max(rest, 0) / shares.length, innerHeight ?? room)
    let y = 0
    for (const child of flow) {
      const at = frameOf(child.tag)
      at.x = edge(child.props, 'margin', 'Left')
      at.y = y + edge(child.props, 'margin', 'Top')
      y += at.height + around(child)
    }
    return y
  }

  function across(flow: ViewNode[], node: ViewNode, inner: number, innerHeight: number | undefined, room: number) {
    const wish = (child: ViewNode) =>
      fixed[child.view]?.[0] ??
      points(child.props.width, inner) ??
      (isText(child) && !isSpread(child) ? Math.min(textOf(child).length * letterOf(child), inner) : undefined)
    const rest = inner - flow.reduce((sum, child) => sum + (wish(child) ?? 0), 0)
    const share = Math.max(rest, 0) / (flow.filter(child => wish(child) === undefined).length || 1)
    let [x, y, line] = [0, 0, 0]
    for (const child of flow) {
      const at = size(child, node.tag, wish(child) ?? share, fixed[child.view]?.[1], innerHeight ?? room)
      if (node.props.flexWrap === 'wrap' && x > 0 && x + at.width > inner + 1) [x, y, line] = [0, y + line, 0]
      at.x = x + edge(child.props, 'margin', 'Left')
      at.y = y + edge(child.props, 'margin', 'Top')
      x += at.width + edge(child.props, 'margin', 'Left') + edge(child.props, 'margin', 'Right')
      line = Math.max(line, at.height + around(child))
    }
    return y + line
  }

  // Absolute views and modals need the size of their parent, so they are laid out last.
  const over: [node: ViewNode, parent: number][] = []
  for (const node of roots) size(node, undefined, window.width, window.height, window.height)
  for (const [node, parent] of over) {
    const box = node.view === 'ModalHostView' ? window : frameOf(parent)
    const { left, right, top, bottom, width, height } = node.props
    const at = {
      left: points(left, box.width),
      right: points(right, box.width),
      top: points(top, box.height),
      bottom: points(bottom, box.height),
    }
    const between = at.top === undefined || at.bottom === undefined ? undefined : box.height - at.top - at.bottom
    const frame = size(
      node,
      parent,
      points(width, box.width) ?? box.width - (at.left ?? 0) - (at.right ?? 0),
      node.view === 'ModalHostView' ? window.height : (points(height, box.height) ?? between),
      box.height,
    )
    frame.x = at.left ?? (at.right === undefined ? 0 : box.width - at.right - frame.width)
    frame.y = at.top ?? (at.bottom === undefined ? 0 : box.height - at.bottom - frame.height)
  }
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
