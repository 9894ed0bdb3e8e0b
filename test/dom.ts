import { poll } from './wait'

/** Reads the page as a user does. Waiting tests poll this, so it avoids jsdom's slow collections and selectors. */

const isHidden = (element: Element) =>
  element.getAttribute('aria-hidden') === 'true' || !!element.getAttribute('style')?.includes('display: none')

/** The visible elements in document order, `root` included. */
export function visible(root: Element = document.body, found: HTMLElement[] = []) {
  if (isHidden(root)) return found
  found.push(root as HTMLElement)
  for (let child = root.firstElementChild; child; child = child.nextElementSibling) visible(child, found)
  return found
}

export const isField = (element: Element): element is HTMLInputElement =>
  element.localName === 'input' || element.localName === 'textarea'

/** The element's own text, without that of its child elements. */
export function ownText(element: Element) {
  let text = ''
  for (let node = element.firstChild; node; node = node.nextSibling) if (node.nodeType === 3) text += node.nodeValue
  return text
}

export const texts = (root?: Element) =>
  visible(root)
    .map(element => (isField(element) ? `[${element.placeholder}: ${element.value}]` : ownText(element)))
    .filter(text => text.trim())

export type Purpose = 'press' | 'type' | 'see'

/** Exact matches of text, label or placeholder, else partial ones. */
export function matches(words: string, purpose: Purpose, root?: Element): HTMLElement[] {
  const exact: HTMLElement[] = []
  const partial: HTMLElement[] = []
  for (const element of visible(root)) {
    const field = isField(element) ? element : undefined
    if (purpose === 'type' && !field) continue
    const names = [element.getAttribute('aria-label'), field ? field.placeholder : ownText(element)]
    if (names.some(name => name?.trim() === words)) exact.push(element)
    else if ((field && purpose === 'see' ? field.value : names.join('\n')).includes(words)) partial.push(element)
  }
  return exact.length ? exact : partial
}

/** "删除#2" is the second "删除". */
export function match(words: string, purpose: Purpose, root?: Element): HTMLElement | undefined {
  const [, name, nth = '1'] = /^(.+?)(?:#(\d+))?$/s.exec(words) ?? []
  return matches(name, purpose, root)[Number(nth) - 1]
}

export async function until(isSo: () => boolean, what: string) {
  if (!(await poll(isSo))) throw new Error(`Waited in vain for ${what}. On the screen:\n${texts().join('\n')}`)
}

/** Waits until `get` finds something. */
export async function found<T>(get: () => T | undefined, what: string): Promise<T> {
  await until(() => get() !== undefined, what)
  return get() ?? found(get, what)
}

export const topDialog = () =>
  visible()
    .filter(element => element.hasAttribute('aria-modal'))
    .at(-1)

interface Fiber {
  return: Fiber | null
  stateNode: object | null
}

/** The instances of the class components whose outermost element this is. */
export function componentsOf(element: Element): { props: Record<string, unknown> }[] {
  const key = Object.keys(element).find(name => name.startsWith('__reactFiber$'))
  const instances = []
  let fiber = key ? (element as unknown as Record<string, Fiber>)[key].return : null
  for (; fiber && !(fiber.stateNode instanceof Element); fiber = fiber.return)
    if (fiber.stateNode && 'props' in fiber.stateNode)
      instances.push(fiber.stateNode as { props: Record<string, unknown> })
  return instances
}
