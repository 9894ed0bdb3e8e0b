// The phone's screen, in the place of React Native's native renderer: keeps the rendered views, reads their texts, and sends
// the app the events of touches and typing.
import type { Callback, Device, Task } from './device.ts'
import {
  type Frame,
  isInput,
  isModal,
  isScroll,
  isSwitch,
  isText,
  layOut,
  type Props,
  placeOf,
  textOf,
  type ViewNode,
} from './layout.ts'
import type { NativeTypes } from './nativeTypes.ts'
import { layoutFault, trapsIn } from './traps.ts'

interface Surroundings extends Pick<Device, 'platform' | 'window' | 'insets' | 'later' | 'emit'> {
  now(run: Task): unknown
  /** Runs work that doesn't count as the script's time. */
  native<Result>(run: () => Result): Result
  /** Called when the app has rendered. */
  changed(): void
  /** Notes what the app did wrong. */
  note(fault: string): void
  types?: NativeTypes
}

type EventHandler = (handle: unknown, name: string, event: object) => void
type Measured = (x: number, y: number, width: number, height: number, pageX: number, pageY: number) => void

/** React's fiber of a view or component. */
interface Fiber {
  type: unknown
  return: Fiber | null
}

/** The components around a view, from the inside out. */
function componentsAround(handle: unknown) {
  const names: string[] = []
  for (let fiber = handle as Fiber | null; fiber && names.length < 6; fiber = fiber.return)
    if (typeof fiber.type === 'function' && fiber.type.name) names.push(fiber.type.name)
  return names.join(' < ')
}

const transparent: unknown[] = ['transparentModal', 'containedTransparentModal', 'formSheet']
const holdsText = (node: ViewNode) => isText(node) || node.view === 'RCTVirtualText' || isInput(node)
const isMap = (node: ViewNode) => node.view.endsWith('ExpoGaodeMapView')
const isMarker = (node: ViewNode) => node.view.endsWith('MarkerView')

/** `later(run)` runs something as the phone's next task, `now(run)` at once; both report what it throws. */
export function createScreen({
  platform,
  window,
  insets,
  now,
  native,
  later,
  emit,
  changed,
  note,
  types,
}: Surroundings) {
  let roots: ViewNode[] = []
  let parents: Map<number, ViewNode | undefined> | undefined
  let frames = new Map<number, Frame>()
  let isPlaced = true
  let priority = 32
  let send: EventHandler = () => {}
  let responder: ViewNode | null = null
  let focused: ViewNode | null = null
  let before = new Map<number, { isShown: boolean; frame?: Frame; props: Props }>()
  const typed = new Map<number, { eventCount: number; text: string }>()
  /** The last typed text, and whether the app has replaced it since. */
  let key: { tag: number; text: string; isReplaced?: boolean } | undefined

  const node = (tag: number, view: string, props: Props, handle: unknown, children: ViewNode[] = []): ViewNode => ({
    tag,
    view,
    props,
    handle,
    children,
  })
  const copy = (old: ViewNode, props?: Props, children: ViewNode[] = []) =>
    node(old.tag, old.view, props ? { ...old.props, ...props } : old.props, old.handle, children)
  const place = (tag?: number) => {
    if (!isPlaced) frames = native(() => layOut(roots, window))
    isPlaced = true
    return placeOf(frames, tag)
  }
  const measure = (of: ViewNode, answer: Measured) => {
    const at = place(of.tag) ?? { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 }
    answer(at.x, at.y, at.width, at.height, at.pageX, at.pageY)
  }

  const fire = (target: ViewNode, name: string, event: object, weight = 2) =>
    now(() => {
      priority = weight
      try {
        send(target.handle, name, { target: target.tag, ...event })
      } finally {
        priority = 32
      }
    })

  /** All visible views in drawing order: modals lie over all others. */
  function seen() {
    const found: ViewNode[] = []
    const modals: ViewNode[] = []
    const look = (nodes: ViewNode[]) => {
      for (const one of nodes) {
        const { props, view, children } = one
        if (props.display === 'none' || props.activityState === 0) continue
        if (isModal(one)) {
          if (props.visible !== false) modals.push(one)
          continue
        }
        found.push(one)
        if (view === 'RNSScreenStack') {
          let top = children.length - 1
          while (top > 0 && transparent.includes(children[top].props.stackPresentation)) top--
          look(children.slice(Math.max(top, 0)))
        } else if (!isText(one)) look(children)
      }
    }
    look(roots)
    for (const one of modals) {
      found.push(one)
      look(one.children)
    }
    return found
  }
  function within(nodes: ViewNode[], tag: number): ViewNode | undefined {
    for (const one of nodes) {
      const found = one.tag === tag ? one : within(one.children, tag)
      if (found) return found
    }
  }
  /** The view around each view, by tag. */
  function around() {
    if (parents) return parents
    parents = new Map()
    const walk = (nodes: ViewNode[], parent?: ViewNode) => {
      for (const one of nodes) {
        parents?.set(one.tag, parent)
        walk(one.children, one)
      }
    }
    walk(roots)
    return parents
  }
  function holds(outer: ViewNode, inner: ViewNode) {
    let one = around().get(inner.tag)
    while (one && one.tag !== outer.tag) one = around().get(one.tag)
    return !!one
  }
  const entered = (one: ViewNode) => one.props.text ?? typed.get(one.tag)?.text ?? ''
  const written = (one: ViewNode) => {
    if (isText(one)) return textOf(one).trim()
    if (isInput(one))
      return (one.props.secureTextEntry ? '•'.repeat(entered(one).length) : entered(one)) || one.props.placeholder
    if (one.view === 'RNSScreenStackHeaderConfig' && !one.props.hidden) return one.props.title
  }

  /** Sends the events that the native side fires by itself after a render, such as those of a new layout. */
  function settle() {
    place()
    const shown = new Set(seen().map(one => one.tag))
    const all = new Map<number, ViewNode>()
    const walk = (nodes: ViewNode[]) => {
      for (const one of nodes) {
        all.set(one.tag, one)
        walk(one.children)
      }
    }
    walk(roots)
    const last = before
    before = new Map()
    for (const [tag, one] of all) {
      const old = last.get(tag)
      const isShown = shown.has(tag)
      const frame = frames.get(tag)
      before.set(tag, { isShown, frame, props: one.props })
      const isMoved = (['x', 'y', 'width', 'height'] as const).some(side => frame?.[side] !== old?.frame?.[side])
      if (one.props.onLayout && frame && isMoved) {
        const { x, y, width, height } = frame
        fire(one, 'topLayout', { layout: { x, y, width, height } }, 32)
      }
      if (one.view === 'RNCSafeAreaProvider' && !old)
        fire(one, 'topInsetsChange', { insets, frame: { x: 0, y: 0, ...window } }, 32)
      if (isMap(one) && !old) fire(one, 'topLoad', {}, 32)
      if (isInput(one) && one.props.autoFocus && !old) focus(one)
      const faults: (string | string[] | undefined)[] = []
      if (one.props !== old?.props)
        faults.push(trapsIn(one, platform, window.fontScale), types?.propFault(one.view, one.props))
      if (frame && isShown && (isMoved || !old?.isShown)) faults.push(layoutFault(one, frame))
      for (const fault of faults.flat()) if (fault) note(`${fault}, in ${componentsAround(one.handle)}`)
      if (isShown === (old?.isShown ?? false)) continue
      if (isModal(one)) fire(one, isShown ? 'topShow' : 'topDismiss', {}, 32)
      if (one.view === 'RNSScreen' || one.view === 'RNSModalScreen') {
        fire(one, isShown ? 'topWillAppear' : 'topWillDisappear', {}, 32)
        fire(one, isShown ? 'topAppear' : 'topDisappear', {}, 32)
      }
    }
  }

  function focus(input: ViewNode | null) {
    if (focused?.tag === input?.tag) return
    const old = focused
    focused = input
    if (old && before.has(old.tag)) {
      fire(old, 'topEndEditing', { text: entered(old) })
      fire(old, 'topBlur', {})
    }
    if (input) fire(input, 'topFocus', {})
    if (old && input) return
    const height = input ? 300 : 0
    const endCoordinates = { screenX: 0, screenY: window.height - height, width: window.width, height }
    const event = { endCoordinates, duration: 250, easing: 'keyboard' }
    if (platform === 'ios') emit(input ? 'keyboardWillShow' : 'keyboardWillHide', event)
    emit(input ? 'keyboardDidShow' : 'keyboardDidHide', event)
  }

  function checkPlace(child: ViewNode, parent?: ViewNode) {
    if (child.view === 'RCTRawText' && !(parent && holdsText(parent)))
      note(`"${child.props.text}" lies outside a Text in ${componentsAround(child.handle)}`)
  }

  function enter(input: ViewNode, text: string) {
    focus(input)
    const eventCount = (typed.get(input.tag)?.eventCount ?? 0) + 1
    typed.set(input.tag, { eventCount, text })
    key = { tag: input.tag, text }
    fire(input, 'topChange', { text, eventCount })
  }

  const renderer = {
    createNode: (tag: number, view: string, _root: number, props: Props | null, handle: unknown) =>
      node(tag, view, props ?? {}, handle),
    cloneNode: (old: ViewNode) => copy(old, undefined, [...old.children]),
    cloneNodeWithNewChildren: (old: ViewNode) => copy(old),
    cloneNodeWithNewProps: (old: ViewNode, props: Props) => copy(old, props, [...old.children]),
    cloneNodeWithNewChildrenAndProps: (old: ViewNode, props: Props) => copy(old, props),
    createChildSet: () => [],
    appendChild: (parent: ViewNode, child: ViewNode) => {
      checkPlace(child, parent)
      parent.children.push(child)
      return parent
    },
    appendChildToSet: (set: ViewNode[], child: ViewNode) => {
      checkPlace(child)
      set.push(child)
    },
    completeRoot: (_root: number, set: ViewNode[]) => {
      roots = set
      parents = undefined
      if (isPlaced) later(() => native(settle))
      isPlaced = false
      native(changed)
    },
    registerEventHandler: (handler: EventHandler) => {
      send = handler
    },
    setIsJSResponder: (one: ViewNode, isOn: boolean) => {
      if (isOn) responder = one
    },
    dispatchCommand: (one: ViewNode, command: string, [eventCount, text]: [number, string | null] = [0, null]) => {
      if (command === 'setTextAndSelection' && typeof text === 'string') {
        typed.set(one.tag, { eventCount, text })
        // An input that refuses a character sets its text once. One that sets the old text and then the new one has rendered
        // too late, which interrupts the word that an input method is composing.
        if (key?.tag === one.tag && key.isReplaced && key.text === text)
          note(`"${one.props.placeholder}" first gets its former text back when "${text}" is typed`)
        if (key?.tag === one.tag) key.isReplaced = true
      }
      if (command === 'focus') later(() => focus(one))
      if (command === 'blur' && focused?.tag === one.tag) later(() => focus(null))
    },
    // React Native measures a view by its tag through this.
    findShadowNodeByTag_DEPRECATED: (tag: number) => within(roots, tag),
    // React Native finds the views that an event passes, and the one that answers to a finger, through these.
    getParentNode: (of: ViewNode) => around().get(of.tag)?.handle ?? null,
    getChildNodes: (of: ViewNode) => within(roots, of.tag)?.children.map(({ handle }) => handle) ?? [],
    isConnected: (of: ViewNode) => around().has(of.tag),
    // The bits of the DOM's method of this name: 16 contained and 8 containing, with 4 following and 2 preceding.
    compareDocumentPosition: (one: ViewNode, other: ViewNode) => (holds(one, other) ? 20 : holds(other, one) ? 10 : 4),
    setNativeProps() {},
    sendAccessibilityEvent() {},
    configureNextLayoutAnimation: (_config: unknown, done: Task) => later(done),
    measure,
    measureInWindow: (of: ViewNode, answer: Callback) =>
      measure(of, (_x, _y, width, height, pageX, pageY) => answer(pageX, pageY, width, height)),
    measureLayout: (of: ViewNode, relative: ViewNode, _failed: Callback, answer: Callback) =>
      measure(relative, (_x, _y, _width, _height, left, top) =>
        measure(of, (_a, _b, width, height, pageX, pageY) => answer(pageX - left, pageY - top, width, height)),
      ),
    getBoundingClientRect: (of: ViewNode) => {
      const at = place(of.tag)
      return at ? [at.pageX, at.pageY, at.width, at.height] : [0, 0, 0, 0]
    },
    unstable_getCurrentEventPriority: () => priority,
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 536870912,
  }

  /** The view with this text, label or placeholder; of several the one drawn last, because it lies on top. */
  function find(label: string, isWanted: (one: ViewNode) => boolean = () => true) {
    const found = seen().filter(
      one =>
        isWanted(one) &&
        (written(one) === label || one.props.accessibilityLabel === label || one.props.placeholder === label),
    )
    if (found.length) return found[found.length - 1]
    throw new Error(`Nothing on the screen says "${label}". It shows: ${texts().join(' | ')}`)
  }
  const texts = () => seen().flatMap(one => written(one) || [])

  return {
    renderer,
    texts,
    hasLabel: (label: string) => seen().some(one => one.props.accessibilityLabel === label),
    viewEvent(view: string, name: string, event: object) {
      const target = seen()
        .filter(one => one.view.endsWith(view))
        .at(-1)
      if (target) fire(target, `top${name}`, event, 32)
    },
    press(label: string) {
      const target = find(label)
      if (isInput(target)) return focus(target)
      if (isSwitch(target)) return fire(target, 'topChange', { value: !target.props.value })
      const marker = seen().find(one => isMarker(one) && within(one.children, target.tag))
      if (marker) return fire(marker, 'topMarkerPress', {})
      responder = null
      const at = place(target.tag)
      const touch = {
        identifier: 0,
        target: target.tag,
        locationX: 1,
        locationY: 1,
        pageX: (at?.pageX ?? 0) + 1,
        pageY: (at?.pageY ?? 0) + 1,
        timestamp: performance.now(),
      }
      fire(target, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] })
      const taker = responder
      fire(target, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] })
      if (!taker) throw new Error(`Nothing answers to a finger on "${label}"`)
      if (isScroll(taker))
        throw new Error(
          `A finger on "${label}" only closes the keyboard: the list around it lacks keyboardShouldPersistTaps`,
        )
    },
    type(label: string, text: string) {
      const input = find(label, isInput)
      if (input.props.editable === false) throw new Error(`"${label}" can't be typed into`)
      enter(input, text)
    },
    /** For each input on the screen a function that adds a letter to its text. */
    keys: () =>
      seen()
        .filter(one => isInput(one) && one.props.editable !== false)
        .map(input => () => enter(input, `${entered(input)}1`)),
    /** Scrolls the topmost vertical list to its end, as far as it's loaded. */
    scrollToEnd() {
      const list = seen()
        .filter(one => isScroll(one) && !one.props.horizontal)
        .at(-1)
      if (!list) throw new Error('Nothing here scrolls')
      const { width, height } = place(list.tag) ?? window
      const content = place(list.children.at(-1)?.tag) ?? { width, height }
      const contentOffset = { x: 0, y: Math.max(content.height - height, 0) }
      fire(
        list,
        'topScroll',
        {
          contentOffset,
          contentSize: { width: content.width, height: content.height },
          layoutMeasurement: { width, height },
          contentInset: { top: 0, left: 0, right: 0, bottom: 0 },
          zoomScale: 1,
        },
        8,
      )
    },
  }
}
