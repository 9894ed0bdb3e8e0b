// What a finger can drag, the mouse can, too: it moves the list or pager under it, and presses nothing on the way.

/** A browser takes a finger that moves this far, in pixels, for a drag. */
const slop = 10

interface Drag {
  x: number
  y: number
  target: Element
  /** What the drag moves, or undefined if nothing there scrolls its way. Settled once, when the drag begins. */
  moves?: {
    view: Element
    edge: 'scrollLeft' | 'scrollTop'
    from: number
    /** -1 for an inverted list, which is flipped by a transform. */
    sense: number
  }
  hasBegun?: boolean
}

let drag: Drag | undefined

/** The innermost view that can still scroll this way, unless one on the way up handles touches itself. */
function scrollerAt(target: Element, isSideways: boolean, way: number): Drag['moves'] {
  for (let view: Element | null = target; view; view = view.parentElement) {
    const { touchAction, overflowX, overflowY, transform } = getComputedStyle(view)
    if (touchAction === 'none') return
    const edge = isSideways ? 'scrollLeft' : 'scrollTop'
    const from = view[edge]
    const room = isSideways ? view.scrollWidth - view.clientWidth : view.scrollHeight - view.clientHeight
    const scrolls = /auto|scroll/.test(isSideways ? overflowX : overflowY)
    const { a, d } = new DOMMatrix(transform)
    const sense = Math.sign(isSideways ? a : d)
    // Scroll positions can be fractions of a pixel.
    if (scrolls && (way * sense < 0 ? room - from > 1 : from > 0)) return { view, edge, from, sense }
  }
}

/** A released pager moves on to the next page in the direction of the drag. */
function settle({ view, edge, from }: NonNullable<Drag['moves']>) {
  const { style } = view as HTMLElement
  const at = view[edge]
  const size = edge === 'scrollLeft' ? view.clientWidth : view.clientHeight
  style.scrollSnapType = ''
  if (getComputedStyle(view).scrollSnapType === 'none') return
  // With snapping on again the browser jumps to a page. That position is only read, and then scrolled to smoothly.
  view[edge] = at + Math.sign(at - from) * size * 0.4
  const page = view[edge]
  style.scrollSnapType = 'none'
  view[edge] = at
  view.scroll({ [edge === 'scrollLeft' ? 'left' : 'top']: page, behavior: 'smooth' })
  const rest = () => {
    if (drag?.moves?.view !== view) style.scrollSnapType = ''
  }
  if (page === at) rest()
  else view.addEventListener('scrollend', rest, { once: true })
}

function down({ button, target, clientX, clientY }: MouseEvent) {
  // In a field the mouse selects text.
  if (button || !(target instanceof Element) || getComputedStyle(target).userSelect === 'text') return
  drag = { x: clientX, y: clientY, target }
}

function move({ buttons, clientX, clientY }: MouseEvent) {
  if (!drag) return
  // The button was released outside the page.
  if (!buttons) return up()
  const way = { x: clientX - drag.x, y: clientY - drag.y }
  if (!drag.hasBegun) {
    if (Math.hypot(way.x, way.y) < slop) return
    const isSideways = Math.abs(way.x) > Math.abs(way.y)
    drag.hasBegun = true
    drag.moves = scrollerAt(drag.target, isSideways, isSideways ? way.x : way.y)
  }
  if (!drag.moves) return
  const { view, edge, from, sense } = drag.moves
  ;(view as HTMLElement).style.scrollSnapType = 'none'
  view[edge] = from - sense * (edge === 'scrollLeft' ? way.x : way.y)
}

function up() {
  const ended = drag
  drag = undefined
  if (!ended?.hasBegun) return
  if (ended.moves) settle(ended.moves)
  // The browser sends a click at once, if it sends one at all.
  const drop = (event: Event) => {
    event.stopPropagation()
    event.preventDefault()
  }
  window.addEventListener('click', drop, true)
  setTimeout(() => window.removeEventListener('click', drop, true))
}

window.addEventListener('mousedown', down, true)
window.addEventListener('mousemove', move, true)
window.addEventListener('mouseup', up, true)
// The browser would drag the image or link itself instead.
window.addEventListener('dragstart', event => event.preventDefault())
