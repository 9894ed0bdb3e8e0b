export interface Point {
  x: number
  y: number
}

export interface Search {
  name?: string
  nth?: number
  action?: 'press' | 'type' | 'see'
}

declare global {
  interface Window {
    /** Where the last search found its element. The same position twice means that it has stopped moving. */
    lastSpot?: Point
  }
}

/**
 * Runs in the page. Without a name it returns all texts on the screen, in their order. With one it returns the centre of the
 * element with that text or label (`see`: true), or false while it's missing or moving.
 */
export function inPage({ name, nth = 1, action }: Search): string[] | Point | boolean {
  const isField = (element: Element): element is HTMLInputElement => element.matches('input, textarea')
  const labelOf = (element: Element) => element.getAttribute('aria-label') || element.getAttribute('placeholder') || ''
  const wordsOf = (element: Element) => (isField(element) ? '' : element.textContent.trim().replace(/\s+/g, ' '))

  // Text is read by whole paragraphs, but a link within one can also be found by itself.
  const candidates = new Set<Element>()
  const walk = document.createTreeWalker(document.body, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT)
  while (walk.nextNode()) {
    const node = walk.currentNode
    const parent = node.parentElement
    if (node instanceof Element) {
      if (labelOf(node) || isField(node)) candidates.add(node)
    } else if (node.textContent?.trim() && parent?.checkVisibility()) {
      let paragraph = parent
      while (paragraph.parentElement && getComputedStyle(paragraph).display === 'inline')
        paragraph = paragraph.parentElement
      candidates.add(paragraph)
      if (name) candidates.add(parent)
    }
  }

  const middleOf = (element: Element) => {
    const range = document.createRange()
    range.selectNodeContents(element)
    const box = (!labelOf(element) && range.getClientRects()[0]) || element.getBoundingClientRect()
    return { x: box.x + box.width / 2, y: box.y + box.height / 2, empty: !box.width || !box.height }
  }
  const isOpaque = (element: Element) => /^rgb\(/.test(getComputedStyle(element).backgroundColor)
  const isInReach = (element: Element) => {
    const { x, y, empty } = middleOf(element)
    if (empty || !element.checkVisibility({ opacityProperty: true, visibilityProperty: true })) return false
    if (action === 'press' || action === 'type') {
      const hit = document.elementFromPoint(x, y)
      return !!hit && (element.contains(hit) || hit.contains(element))
    }
    for (const upper of document.elementsFromPoint(x, y)) {
      if (element.contains(upper)) return true
      if (isOpaque(upper)) return false
    }
    return false
  }
  const scrollTo = (element: Element) => {
    for (let outer = element.parentElement; outer; outer = outer.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(outer)
      const box = outer.getBoundingClientRect()
      const { x, y } = middleOf(element)
      if (/auto|scroll/.test(overflowY)) outer.scrollTop += y - box.top - box.height / 2
      if (/auto|scroll/.test(overflowX)) outer.scrollLeft += x - box.left - box.width / 2
    }
  }

  // `elementsFromPoint` skips what lets touches through, such as a toast, but a user sees it.
  const seeThrough = new CSSStyleSheet()
  seeThrough.replaceSync('* { pointer-events: auto !important }')
  const sheets = [...document.adoptedStyleSheets]
  if (action !== 'press' && action !== 'type') document.adoptedStyleSheets = [...sheets, seeThrough]
  try {
    if (!name) {
      const typed = (field: HTMLInputElement) =>
        field.type === 'password' ? field.value.replace(/./g, '•') : field.value
      const asLine = (element: Element) =>
        isField(element)
          ? `[${labelOf(element)}: ${typed(element)}]`
          : labelOf(element)
            ? `<${labelOf(element)}>`
            : wordsOf(element)
      // A label that only repeats the element's text is left out.
      const addsText = (element: Element) =>
        isField(element) || !labelOf(element) || labelOf(element) !== wordsOf(element)
      return [...candidates].filter(element => addsText(element) && isInReach(element)).map(asLine)
    }
    const matches = (test: (text: string) => boolean) => {
      const names = (element: Element) => [
        wordsOf(element),
        labelOf(element),
        element.getAttribute('placeholder') ?? '',
      ]
      const all = [...candidates].filter(element => names(element).some(test))
      // Of nested elements with the same text the innermost is meant.
      return all.filter(element => !all.some(other => other !== element && element.contains(other)))
    }
    for (const test of [(text: string) => text === name, (text: string) => text.includes(name)]) {
      let found = matches(test)
      if (action === 'type') {
        const fields = [...candidates].filter(isField)
        const after = (label: Element) =>
          fields.find(field => label.compareDocumentPosition(field) & Node.DOCUMENT_POSITION_FOLLOWING)
        found = [...new Set(found.flatMap(element => (isField(element) ? element : (after(element) ?? []))))]
      }
      const element =
        found.filter(isInReach)[nth - 1] ??
        found.slice(nth - 1).find(one => {
          scrollTo(one)
          return isInReach(one)
        })
      if (!element) continue
      if (action === 'see') return true
      const { x, y } = middleOf(element)
      const still = window.lastSpot?.x === x && window.lastSpot?.y === y
      window.lastSpot = { x, y }
      return still && { x, y }
    }
    return false
  } finally {
    document.adoptedStyleSheets = sheets
  }
}
