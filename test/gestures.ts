import { flushSync } from 'react-dom'
import {
  componentsOf,
  found,
  isField,
  match,
  matches,
  ownText,
  type Purpose,
  texts,
  topDialog,
  until,
  visible,
} from './dom'
import { nextTask } from './wait'

/** A user's actions on texts and fields within an element. `rootOf` returns that element, or undefined while it's missing. */
export function actionsIn(rootOf: (words?: string, purpose?: Purpose) => Element | undefined) {
  const get = (words: string, purpose: Purpose) => {
    const root = rootOf(words, purpose)
    return root && match(words, purpose, root)
  }
  const find = (words: string, purpose: Purpose) => found(() => get(words, purpose), `"${words}"`)
  const press = async (words: string) => (await find(words, 'press')).click()
  const tapAgain = (spot: Element) =>
    spot.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 2 }))
  const shows = (words: string) => {
    const root = rootOf()
    return !!root && matches(words, 'see', root).length > 0
  }
  const shown = () => {
    const root = rootOf()
    return root ? texts(root) : []
  }
  async function type(field: string, text: string) {
    const input = await find(field, 'type')
    Object.getOwnPropertyDescriptor(Object.getPrototypeOf(input), 'value')?.set?.call(input, text)
    input.dispatchEvent(new Event('input', { bubbles: true }))
  }

  return {
    press,
    /** A double tap. The second tap presses the same, or what the first one has brought up in its place. */
    async doubleTap(words: string, inItsPlace?: string) {
      const spot = await find(words, 'press')
      spot.click()
      await nextTask()
      tapAgain(inItsPlace ? await find(inItsPlace, 'press') : spot)
    },
    /** The second tap of a double tap whose first one was a `press`. */
    secondTap: async (words: string) => void tapAgain(await find(words, 'press')),
    type,
    sees: async (words: string) => void (await find(words, 'see')),
    /** True while the text is on the screen. */
    shows,
    isGone: (words: string) => until(() => !shows(words), `"${words}" to go`),
    texts: shown,
    /** Types into a field (the first one, unless its placeholder is given) and presses the keyboard's search key. */
    async search(text: string, field?: string) {
      const input = field ? await find(field, 'type') : await found(() => visible(rootOf()).find(isField), 'a field')
      Object.getOwnPropertyDescriptor(Object.getPrototypeOf(input), 'value')?.set?.call(input, text)
      flushSync(() => input.dispatchEvent(new Event('input', { bubbles: true })))
      input.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }))
    },
    /** The value of the field with this placeholder, or else the first value after this label. */
    value(name: string): string {
      const all = visible(rootOf())
      const label = all.find(element => isField(element) && element.placeholder === name) ?? get(name, 'press')
      if (!label) throw new Error(`No field "${name}". On the screen:\n${shown().join('\n')}`)
      const isValue = (element: Element) => isField(element) || !['', '*'].includes(ownText(element).trim())
      const rest = visible(document.body)
      const holder = isField(label)
        ? label
        : rest.slice(rest.indexOf(label) + 1).find(element => isValue(element) && ownText(element).trim() !== name)
      return !holder ? '' : isField(holder) ? holder.value : ownText(holder)
    },
    /** Presses a field, chooses a row of the wheel or dialog that opens, and confirms where there is a "确定". */
    async choose(field: string, row: string) {
      await press(field)
      const select = await found(() => {
        const dialog = topDialog()
        const element = dialog && !wheels().length ? match(row, 'press', dialog) : undefined
        return element ? () => element.click() : turnerTo(row)
      }, `the choice "${row}"`)
      flushSync(select)
      const dialog = topDialog()
      if (dialog) match('确定', 'press', dialog)?.click()
    },
    /** Presses a field and turns its wheels to "2024-03-05 09:30", "2024-03" or "09:30"; a range takes an `end`. */
    async pickDate(field: string, start: string, end?: string) {
      await press(field)
      await turnToDate(start)
      if (end) {
        flushSync(() => matches('结束时间', 'press').at(-1)?.click())
        await turnToDate(end)
      }
      matches('确定', 'press').at(-1)?.click()
    },
  }
}

const ancestors = (element?: Element | null): Element[] =>
  element ? [element, ...ancestors(element.parentElement)] : []

const isCard = (element: Element) =>
  element.hasAttribute('aria-modal') || componentsOf(element).some(({ props }) => 'cellKey' in props)

/**
 * The actions within the list row or dialog that contains this text. Outside of both, a press finds the nearest match around
 * the text, and `texts` reads the button or view that contains it.
 */
export const within = (anchor: string) =>
  actionsIn((words, purpose = 'see') => {
    const around = ancestors(match(anchor, 'see')?.parentElement)
    return (
      around.find(isCard) ??
      (words
        ? around.find(element => match(words, purpose, element))
        : (around.find(element => element.getAttribute('role') === 'button') ?? around[0]))
    )
  })

// Without a layout a wheel renders only its first rows and can't be scrolled, so its `onTurn` is called instead.
type WheelProps = { rows: string[]; onTurn(row: number): void }

const wheels = () =>
  visible()
    .flatMap(componentsOf)
    .filter(({ props }) => props.rows && props.onTurn)
    .map(({ props }) => props as WheelProps)

function turnerTo(row: string) {
  const wheel = wheels().find(({ rows }) => rows.includes(row))
  return wheel && (() => wheel.onTurn(wheel.rows.indexOf(row)))
}

async function turnToDate(date: string) {
  const units = /^\d+:/.test(date) ? '时分' : '年月日时分'
  for (const [i, number] of date.split(/\D+/).slice(0, units.length).entries()) {
    const row = `${Number(number)}${units[i]}`
    flushSync(await found(() => turnerTo(row), `"${row}" on a wheel`))
  }
}

const scrollViews = () =>
  found(() => {
    const all = visible().filter(element =>
      componentsOf(element).some(view => 'getScrollableNode' in view && !view.props.horizontal),
    )
    return all.length ? all : undefined
  }, 'something to scroll')

let pulls = 0

export async function pullDown() {
  // Pulls that follow each other quickly would count as one, so each gets a later time.
  const timeStamp = { value: performance.now() + ++pulls * 1000 }
  for (const view of await scrollViews())
    view.dispatchEvent(Object.defineProperty(new WheelEvent('wheel', { deltaY: -500 }), 'timeStamp', timeStamp))
}

interface VirtualList {
  props: { data: unknown; getItemCount(data: unknown): number; onEndReached?: unknown }
  state: { cellsAroundViewport: { last: number } }
  _sentEndForContentLength: number
}

let contentHeight = 600

/** Scrolls until all loaded rows are rendered and the list has noticed its end. */
export async function scrollToEnd() {
  // A list calls `onEndReached` only once for the same height of its content.
  const height = ++contentHeight
  const size = { value: height, configurable: true }
  for (const view of await scrollViews()) {
    Object.defineProperties(view, { scrollHeight: size, offsetHeight: size })
    const list = componentsOf(view).find(one => '_sentEndForContentLength' in one) as VirtualList | undefined
    await until(() => {
      view.dispatchEvent(new Event('scroll'))
      if (!list || !view.isConnected) return true
      const { data, getItemCount, onEndReached } = list.props
      if (onEndReached) return list._sentEndForContentLength === height
      return list.state.cellsAroundViewport.last >= getItemCount(data) - 1
    }, 'the end of the list')
  }
}
