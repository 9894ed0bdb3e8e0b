import { asText, type Shown } from './formats'

/** Texts by other people. The web site writes HTML, and this app plain text into the same fields. */

/** Each name is followed by its character. */
const entityNames =
  'amp& lt< gt> quot" apos\' nbsp\u00a0 ensp\u2002 emsp\u2003 ldquo“ rdquo” lsquo‘ rsquo’ hellip… mdash— ndash– middot· bull• times× divide÷ plusmn± deg° le≤ ge≥ larr← rarr→ yen¥ copy© reg® trade™'
const entities = new Map(Array.from(entityNames.matchAll(/(\w+)(\W)/g), ([, name, character]) => [name, character]))

/** HTML and Markdown write "&lt;" for a "<" that begins no tag. */
export const decodeEntities = (text: string) =>
  text.replace(/&(?:#(x[\da-f]{1,5}|\d{1,6})|(\w+));/gi, (all, code, name) =>
    code ? String.fromCodePoint(Number(`0${code}`)) : (entities.get(name) ?? all),
  )

/** The elements that editors write. */
const tags =
  'a|b|blockquote|body|center|del|div|em|font|h[1-6]|html|i|li|mark|ol|p|pre|s|section|small|span|strike|strong|su[bp]|t[dhr]|table|u|ul|video'

/** A tag that somebody only mentions stands alone: "标题多出</p>". */
const element = new RegExp(`<(?:br|hr|img)(?:[\\s/][^<>]*)?>|<(${tags})(?:\\s[^<>]*)?>[^<]*</\\1>`, 'i')

/** The service may cut a long text before its first end tag. But "<A>与<B>不一致" was typed. */
const beginning = new RegExp(`^\\s*<(?![abisu]>)(?:!|(?:${tags})[\\s/>])`, 'i')

/** False for "金额a<b时报错，>100时正常", or "点击<保存>". */
export const isHtml = (text: string) => beginning.test(text) || element.test(text)

/** Plain text of the web site can hold "&nbsp;". But with a "<" of its own a text was typed, and means its "&lt;" as such. */
export const plainText = (text: string) => (/[<>]/.test(text) ? text : decodeEntities(text))

/** HTML or plain text as one text without tags. */
export function withoutTags(html?: Shown): string {
  const text = asText(html)
  if (!isHtml(text)) return plainText(text)
  // From each "<" behind the last ">" the search would run to the end, which takes seconds for a long row of them.
  const end = text.lastIndexOf('>') + 1
  // As in a browser, "1 < 2" begins no tag.
  return decodeEntities(text.slice(0, end).replace(/<(?:[!?]|\/?[a-z][\w:-]*(?=[\s/>]))[^>]*>/gi, '') + text.slice(end))
}

/**
 * The text for an input: HTML without its tags, but with its lines. What doesn't begin like HTML was typed, and keeps the tags that
 * it mentions.
 */
export function linesOf(html?: Shown): string {
  const text = asText(html)
  if (!beginning.test(text)) return plainText(text)
  const lines = text.replace(/<(?:br|\/?(?:p|pre|div|li|h[1-6]|t[dhr]|blockquote|section))\b/gi, '\n$&')
  return withoutTags(lines)
    .split('\n')
    .map(line => line.trim())
    .filter(Boolean)
    .join('\n')
}
