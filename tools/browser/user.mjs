// A person at a page: presses, types and reads what stands on the screen, and knows nothing of the code behind it.
//
//   const user = userOf(page);
//   await user.type('请输入手机号', '13800000001');
//   await user.press('登录');
//   await user.sees('工作台');
//
// Texts are found by what they say, pictures by their label, fields by their placeholder or the text before them. An exact
// match comes before one that only contains the words. What lies below the fold is scrolled to; what another picture
// covers, or a dialog blocks, doesn't count. "删除#2" means the second "删除".

export function userOf(page, patience = 30000) {
  const requests = []
  page.on('request', request => {
    if (request.method() !== 'GET') requests.push(request)
  })

  async function spotOf(deed, words) {
    const [, name, nth = 1] = words.match(/^(.+?)(?:#(\d+))?$/s)
    const look = { name, nth: Number(nth), deed }
    const found = await page.waitForFunction(inPage, look, { polling: 50, timeout: patience }).catch(error => {
      if (error.name !== 'TimeoutError') throw error
      const hint = { press: 'can be pressed', type: 'can be filled in', see: 'is on the screen' }[deed]
      throw new Error(`No "${words}" ${hint}`)
    })
    return found.jsonValue()
  }

  const texts = () => page.evaluate(inPage, {})

  async function press(words) {
    const { x, y } = await spotOf('press', words)
    await page.touchscreen.tap(x, y)
  }

  /** Replaces what stands in the field, letter by letter as a keyboard does. */
  async function type(words, text) {
    const { x, y } = await spotOf('type', words)
    await page.touchscreen.tap(x, y)
    await page.waitForFunction(() => document.activeElement?.matches('input, textarea'), null, { timeout: patience })
    await page.evaluate(() => document.activeElement.select())
    await page.keyboard.press('Backspace')
    await page.keyboard.type(text)
  }

  return {
    press,
    type,
    texts,
    sees: async words => void (await spotOf('see', words)),
    /** Bodies of the requests sent so far whose address contains the path, oldest first. */
    sent: path => requests.filter(request => request.url().includes(path)).map(request => request.postDataJSON()),
  }
}

/**
 * Runs in the page. Without a name it gives all texts on the screen, in their order. With one it gives the middle of what
 * bears the name, or false while that isn't there or still moves.
 */
function inPage({ name, nth, deed }) {
  const isField = element => element.matches('input, textarea')
  const labelOf = element => element.getAttribute('aria-label') || element.getAttribute('placeholder') || ''
  const wordsOf = element => (isField(element) ? '' : element.textContent.trim().replace(/\s+/g, ' '))

  // A text is what its paragraph says; a link within a paragraph can also be meant by itself.
  const things = new Set()
  const walk = document.createTreeWalker(document.body, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT)
  while (walk.nextNode()) {
    const node = walk.currentNode
    if (node.nodeType === Node.ELEMENT_NODE) {
      if (labelOf(node) || isField(node)) things.add(node)
    } else if (node.data.trim() && node.parentElement.checkVisibility()) {
      let paragraph = node.parentElement
      while (getComputedStyle(paragraph).display === 'inline') paragraph = paragraph.parentElement
      things.add(paragraph)
      if (name) things.add(node.parentElement)
    }
  }

  const middleOf = element => {
    const range = document.createRange()
    range.selectNodeContents(element)
    const box = (!labelOf(element) && range.getClientRects()[0]) || element.getBoundingClientRect()
    return { x: box.x + box.width / 2, y: box.y + box.height / 2, empty: !box.width || !box.height }
  }
  const isOpaque = element => /^rgb\(/.test(getComputedStyle(element).backgroundColor)
  const isInReach = element => {
    const { x, y, empty } = middleOf(element)
    if (empty || !element.checkVisibility({ opacityProperty: true, visibilityProperty: true })) return false
    if (deed === 'press' || deed === 'type') {
      const hit = document.elementFromPoint(x, y)
      return !!hit && (element.contains(hit) || hit.contains(element))
    }
    for (const upper of document.elementsFromPoint(x, y)) {
      if (element.contains(upper)) return true
      if (isOpaque(upper)) return false
    }
    return false
  }
  const scrollTo = element => {
    for (let outer = element.parentElement; outer; outer = outer.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(outer)
      const box = outer.getBoundingClientRect()
      const { x, y } = middleOf(element)
      if (/auto|scroll/.test(overflowY)) outer.scrollTop += y - box.top - box.height / 2
      if (/auto|scroll/.test(overflowX)) outer.scrollLeft += x - box.left - box.width / 2
    }
  }

  // What lets touches through, such as a toast, is still seen.
  const seeThrough = new CSSStyleSheet()
  seeThrough.replaceSync('* { pointer-events: auto !important }')
  const sheets = [...document.adoptedStyleSheets]
  if (deed !== 'press' && deed !== 'type') document.adoptedStyleSheets = [...sheets, seeThrough]
  try {
    if (!name) {
      const typed = field => (field.type === 'password' ? field.value.replace(/./g, '•') : field.value)
      const asLine = element =>
        isField(element)
          ? `[${labelOf(element)}: ${typed(element)}]`
          : labelOf(element)
            ? `<${labelOf(element)}>`
            : wordsOf(element)
      // A label that only repeats the text within is no news.
      const isNews = element => isField(element) || !labelOf(element) || labelOf(element) !== wordsOf(element)
      return [...things].filter(element => isNews(element) && isInReach(element)).map(asLine)
    }
    const matches = test => {
      const names = element => [wordsOf(element), labelOf(element), element.getAttribute('placeholder') ?? '']
      const all = [...things].filter(element => names(element).some(test))
      // Of a box and the text in it that say the same, the inner one is meant.
      return all.filter(element => !all.some(other => other !== element && element.contains(other)))
    }
    for (const test of [text => text === name, text => text.includes(name)]) {
      let found = matches(test)
      if (deed === 'type') {
        const fields = [...things].filter(isField)
        const after = label =>
          fields.find(field => label.compareDocumentPosition(field) & Node.DOCUMENT_POSITION_FOLLOWING)
        found = [...new Set(found.map(element => (isField(element) ? element : after(element))).filter(Boolean))]
      }
      const element =
        found.filter(isInReach)[nth - 1] ?? found.slice(nth - 1).find(one => scrollTo(one) || isInReach(one))
      if (!element) continue
      if (deed === 'see') return true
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
