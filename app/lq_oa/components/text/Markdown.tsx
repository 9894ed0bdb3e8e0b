import { getDefaults, Lexer, type Token, Tokenizer, type Tokens } from 'marked'
import { createContext, Fragment, memo, type ReactNode, useContext, useState } from 'react'
import {
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { colors } from '../../core/colors'
import { openLink } from '../../core/host/openLink'
import { isIos } from '../../core/host/platform'
import { screenMetrics } from '../../core/screenMetrics'
import { isOwnHost, isPreviewHost } from '../../core/session/ownHosts'
import { decodeEntities } from '../../core/text/html'
import { inlineTokens } from './inlineMarkdown'

const { getW, getF } = screenMetrics

/** Styles by element, on top of the default ones at the end of this file. */
export interface MarkdownStyles {
  body?: ViewStyle
  text?: TextStyle
  heading?: TextStyle
  /** On top of `heading`, for the levels from the first on. */
  headings?: TextStyle[]
  paragraph?: ViewStyle
  strong?: TextStyle
  em?: TextStyle
  s?: TextStyle
  link?: TextStyle
  hr?: ViewStyle
  blockquote?: ViewStyle
  list?: ViewStyle
  marker?: TextStyle
  code_inline?: TextStyle
  code_block?: TextStyle
  table?: ViewStyle
  /** The first row of a table, and the text of its cells. */
  tableHeader?: ViewStyle
  tableHeaderCell?: TextStyle
  tr?: ViewStyle
  td?: ViewStyle
  image?: ImageStyle
}

interface MarkdownProps {
  text: string
  styles?: MarkdownStyles
}

/** What every element of a text needs to be rendered. */
interface Sheet {
  styles: MarkdownStyles
  /** The text's link definitions as JSON: any of them can stand below the place that refers to it. */
  links: string
}

/**
 * Markdown written by other people: `<Markdown text={row.Value} styles={style_appro} />`. HTML in it stands there as
 * typed, and only links to the web, a mailbox or a telephone can be followed.
 *
 * The text may grow with every character of an answer: only blocks that have changed are read and rendered again.
 */
export const Markdown = memo(({ text, styles = plainStyles }: MarkdownProps) => {
  const [reader] = useState(() => new BlockReader())
  const { blocks, links } = reader.read(text)
  return (
    <View style={[plain.body, styles.body]}>
      {groupsOf(blocks).map((tokens, i) => (
        <Group key={i} tokens={tokens} styles={styles} links={links} />
      ))}
    </View>
  )
})

const plainStyles: MarkdownStyles = {}

class BlockTokenizer extends Tokenizer {
  /** Right before a number, a ">" means "more than": >5000元由总监审批, >=100件. But ">1. " begins a quoted list. */
  override blockquote(src: string) {
    return /^ *>[=¥￥\d](?!\d*[.)] )/.test(src) ? undefined : super.blockquote(src)
  }
}

const options = { ...getDefaults(), tokenizer: new BlockTokenizer() }

/** Splits a text into blocks and leaves the text within each as it is, for `Inline`. */
class BlockLexer extends Lexer {
  constructor() {
    super(options)
  }

  override inlineTokens(src: string, tokens: Token[] = []) {
    tokens.push({ type: 'inline', raw: src, text: src } satisfies InlineSource)
    return tokens
  }
}

/** The blocks of a text that grows at its end, where only the last ones can still change. */
class BlockReader {
  private finished: Token[] = []
  private source = ''

  read(text: string) {
    const all = text.replace(/\r\n?/g, '\n')
    const isLonger = all.startsWith(this.source)
    const rest = new BlockLexer().lex(isLonger ? all.slice(this.source.length) : all)
    const blocks = isLonger ? [...this.finished, ...rest] : rest
    const links = JSON.stringify(Object.fromEntries(Object.entries(rest.links).filter(([, link]) => isAddress(link))))
    // Even the first block can refer to a link that is defined at the end, so such a text is read anew each time.
    this.finished = links === '{}' ? blocks.slice(0, firstUnfinished(blocks)) : []
    this.source = this.finished.map(({ raw }) => raw).join('')
    return { blocks, links }
  }
}

/** "[备注]: 明天到" reads like the definition of a link, but is text. */
const isAddress = ({ href }: { href: string }) => /^(https?|mailto|tel):/i.test(href)

/** What follows can change the last block, and join it to the one before. */
function firstUnfinished(blocks: Token[]) {
  const gaps = blocks.flatMap(({ type }, i) => (type === 'space' ? i + 1 : []))
  return gaps.at(-3) ?? 0
}

/** A token of our own: text whose emphasis, links and code are yet to be read. */
interface InlineSource {
  type: 'inline'
  raw: string
  text: string
}

/**
 * Each mark of emphasis is compared with all that follow, so thousands of them would freeze the phone. A text with more
 * than these stands there as typed.
 */
const mostMarks = 200

/** The text of one paragraph, heading or cell. */
const Inline = memo(({ text, styles, links }: Sheet & { text: string }) => {
  if (text.split(/[*_~]+/, mostMarks + 2).length > mostMarks + 1) return text
  return spans(inlineTokens(text, JSON.parse(links)), { styles, links })
})

const Blocks = ({ tokens = [], ...sheet }: Sheet & { tokens?: Token[] }) =>
  tokens.map((token, i) => <Block key={i} token={token as Piece} {...sheet} />)

/** A part of the text that is rendered again only when it, the styles or the links have changed. */
const part = <P extends Sheet>(render: (props: P) => ReactNode, isSame: (before: P, now: P) => boolean) =>
  memo(render, (before, now) => isSame(before, now) && before.styles === now.styles && before.links === now.links)

/** Finished blocks are compared in groups, so that a new character costs one comparison per group, not per block. */
const Group = part<Sheet & { tokens: Token[] }>(
  props => <Blocks {...props} />,
  (before, now) =>
    before.tokens.length === now.tokens.length && before.tokens.every((token, i) => token === now.tokens[i]),
)
const groupSize = 10
const groupsOf = (blocks: Token[]) =>
  Array.from({ length: Math.ceil(blocks.length / groupSize) }, (_, i) =>
    blocks.slice(i * groupSize, (i + 1) * groupSize),
  )

/** Blocks with the same source text look the same, so they aren't rendered again. */
const Block = part<Sheet & { token: Piece }>(
  ({ token, ...sheet }) => block(token, sheet),
  (before, now) => before.token.raw === now.token.raw && before.token.type === now.token.type,
)

const look = (styles: MarkdownStyles, element: keyof typeof plain) => [plain[element], styles[element]]

const spans = (tokens: Token[] = [], sheet: Sheet) =>
  tokens.map((token, i) => <Fragment key={i}>{span(token as Piece, sheet)}</Fragment>)

/** Whether images of all hosts load. Else those of other hosts are links, since an address can carry away what was said. */
export const ForeignImages = createContext(true)

const Link = ({ href, styles, children }: { href: string; styles: MarkdownStyles; children: ReactNode }) => (
  <Text role="link" style={look(styles, 'link')} onPress={() => openLink(href)}>
    {children}
  </Text>
)

function Picture({ href, text, styles }: { href: string; text: string; styles: MarkdownStyles }) {
  const isShown = useContext(ForeignImages) || (isOwnHost(href) && !(isPreviewHost(href) && href.includes('?')))
  if (!/^https?:\/\//i.test(href)) return text
  return isShown ? (
    <Image source={{ uri: href }} style={look(styles, 'image')} resizeMode="contain" aria-label={text} />
  ) : (
    <Link href={href} styles={styles}>
      {text || href}
    </Link>
  )
}

function span(token: Piece, sheet: Sheet): ReactNode {
  const { styles } = sheet
  switch (token.type) {
    case 'inline':
      return <Inline text={token.text} {...sheet} />
    case 'strong':
    case 'em':
      return <Text style={look(styles, token.type)}>{spans(token.tokens, sheet)}</Text>
    case 'del':
      return <Text style={look(styles, 's')}>{spans(token.tokens, sheet)}</Text>
    case 'codespan':
      return <Text style={look(styles, 'code_inline')}>{token.text}</Text>
    case 'link':
      return (
        <Link href={token.href} styles={styles}>
          {spans(token.tokens, sheet)}
        </Link>
      )
    case 'image':
      return <Picture href={token.href} text={token.text} styles={styles} />
    case 'br':
      return '\n'
    case 'checkbox':
      return token.checked ? '☑ ' : '☐ '
    case 'text':
      return token.tokens ? spans(token.tokens, sheet) : decodeEntities(token.text)
    default:
      return 'text' in token ? token.text : ''
  }
}

function line(sheet: Sheet, tokens?: Token[], style?: StyleProp<TextStyle>) {
  const all = [look(sheet.styles, 'text'), style]
  const hasImage = tokens?.some(({ raw }) => raw.includes('!['))
  // Phones keep every line at `lineHeight`, and an image would cover the lines above it. An `undefined` in a list of
  // styles doesn't take it away from a line that shows already, such as one that is being typed out.
  return (
    <Text style={hasImage ? { ...StyleSheet.flatten(all), lineHeight: undefined } : all}>{spans(tokens, sheet)}</Text>
  )
}

// An answer is often one long list or table, of which only the last item or row still changes.

const Item = part<Sheet & { item: Tokens.ListItem; marker: string }>(
  ({ item, marker, ...sheet }) => (
    <View style={look(sheet.styles, 'list')}>
      <Text style={[look(sheet.styles, 'text'), look(sheet.styles, 'marker')]}>{marker}</Text>
      <View style={own.fill}>
        <Blocks tokens={item.tokens} {...sheet} />
      </View>
    </View>
  ),
  // A blank line anywhere in the list makes paragraphs of all its items.
  (before, now) =>
    before.item.raw === now.item.raw && before.item.loose === now.item.loose && before.marker === now.marker,
)

const Row = part<Sheet & { cells: Tokens.TableCell[] }>(
  ({ cells, ...sheet }) => (
    <View style={[look(sheet.styles, 'tr'), cells[0].header && sheet.styles.tableHeader]}>
      {cells.map((cell, i) => (
        <View key={i} style={look(sheet.styles, 'td')}>
          {line(sheet, cell.tokens, [
            cell.header && [look(sheet.styles, 'strong'), sheet.styles.tableHeaderCell],
            { textAlign: cell.align ?? 'left' },
          ])}
        </View>
      ))}
    </View>
  ),
  (before, now) =>
    before.cells.length === now.cells.length &&
    before.cells.every(({ text, align }, i) => text === now.cells[i].text && align === now.cells[i].align),
)

/** As written, 1. 3. 5. or 3. 2. 1., but many write 1. 1. 1. and mean 1. 2. 3. */
function numbersOf({ items }: Tokens.List) {
  const written = items.map(({ raw }) => Number.parseInt(raw, 10))
  return written.some(number => number !== written[0]) ? written : written.map((number, i) => number + i)
}

function block(token: Piece, sheet: Sheet): ReactNode {
  const { styles } = sheet
  switch (token.type) {
    case 'space':
      return null
    case 'def':
      return isAddress(token) ? null : line(sheet, [{ type: 'inline', raw: token.raw, text: token.raw.trimEnd() }])
    case 'heading':
      return (
        <View style={look(styles, 'paragraph')}>
          {line(sheet, token.tokens, [look(styles, 'heading'), styles.headings?.[token.depth - 1]])}
        </View>
      )
    case 'paragraph':
      return <View style={look(styles, 'paragraph')}>{line(sheet, token.tokens)}</View>
    case 'code':
      return <Text style={look(styles, 'code_block')}>{token.text}</Text>
    case 'hr':
      return <View style={look(styles, 'hr')} />
    case 'blockquote':
      return (
        <View style={look(styles, 'blockquote')}>
          <Blocks tokens={token.tokens} {...sheet} />
        </View>
      )
    case 'list': {
      const numbers = numbersOf(token)
      return token.items.map((item, i) => (
        <Item key={i} item={item} marker={token.ordered ? `${numbers[i]}.` : '•'} {...sheet} />
      ))
    }
    case 'table':
      return (
        <View style={look(styles, 'table')}>
          {[token.header, ...token.rows].map((cells, i) => (
            <Row key={i} cells={cells} {...sheet} />
          ))}
        </View>
      )
    default:
      return line(sheet, [token])
  }
}

type Piece =
  | Tokens.Blockquote
  | Tokens.Br
  | Tokens.Checkbox
  | Tokens.Code
  | Tokens.Codespan
  | Tokens.Def
  | Tokens.Del
  | Tokens.Em
  | Tokens.Escape
  | Tokens.Heading
  | Tokens.Hr
  | Tokens.HTML
  | Tokens.Image
  | InlineSource
  | Tokens.Link
  | Tokens.List
  | Tokens.Paragraph
  | Tokens.Space
  | Tokens.Strong
  | Tokens.Table
  | Tokens.Text

const mono = isIos() ? 'Courier' : 'monospace'
const plain = StyleSheet.create({
  body: {},
  text: { fontSize: getF(14), lineHeight: getF(getW(20)), color: colors.heading },
  heading: { fontWeight: 'bold' },
  paragraph: { marginVertical: getW(3) },
  strong: { fontWeight: 'bold' },
  em: { fontStyle: 'italic' },
  s: { textDecorationLine: 'line-through' },
  link: { textDecorationLine: 'underline' },
  hr: { height: 1, marginVertical: getW(6), backgroundColor: colors.black },
  blockquote: {
    marginVertical: getW(4),
    paddingHorizontal: getW(8),
    backgroundColor: colors.background,
    borderLeftWidth: 4,
    borderLeftColor: '#CCC',
  },
  list: { flexDirection: 'row' },
  marker: { marginHorizontal: getW(10) },
  code_inline: { fontFamily: mono, backgroundColor: colors.background },
  code_block: {
    marginVertical: getW(4),
    padding: 10,
    fontFamily: mono,
    fontSize: getF(13),
    backgroundColor: colors.background,
    borderWidth: 1,
    borderColor: '#CCCCCC',
    borderRadius: 4,
  },
  table: { marginVertical: getW(4), borderWidth: StyleSheet.hairlineWidth, borderColor: colors.black },
  tr: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: colors.black },
  td: { flex: 1, padding: 5 },
  image: { width: 120, height: 120 },
})
const own = StyleSheet.create({
  fill: { flex: 1 },
})
