import { lexer, type Token, type Tokens } from 'marked'
import { Fragment, memo, type ReactNode } from 'react'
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

const { getW, getF } = screenMetrics

/** A style for each element; what a sheet leaves out looks as below. */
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

/**
 * Markdown written by other people: `<Markdown text={row.Value} styles={style_appro} />`. HTML in it stands there as
 * typed, and only links to the web, a mailbox or a telephone can be followed.
 */
export const Markdown = memo(({ text, styles = {} }: MarkdownProps) => {
  const look = <E extends keyof typeof plain>(element: E) => [plain[element], styles[element]]
  const inline = (tokens: Token[] = []) => tokens.map((token, i) => <Fragment key={i}>{span(token as Piece)}</Fragment>)
  const block = (tokens: Token[] = []) => tokens.map((token, i) => <Fragment key={i}>{piece(token as Piece)}</Fragment>)
  const line = (tokens?: Token[], style?: StyleProp<TextStyle>) => (
    <Text style={[look('text'), style]}>{inline(tokens)}</Text>
  )

  function span(token: Piece): ReactNode {
    switch (token.type) {
      case 'strong':
      case 'em':
        return <Text style={look(token.type)}>{inline(token.tokens)}</Text>
      case 'del':
        return <Text style={look('s')}>{inline(token.tokens)}</Text>
      case 'codespan':
        return <Text style={look('code_inline')}>{token.text}</Text>
      case 'link':
        return (
          <Text role="link" style={look('link')} onPress={() => openLink(token.href)}>
            {inline(token.tokens)}
          </Text>
        )
      case 'image':
        return /^https?:\/\//i.test(token.href) ? (
          <Image source={{ uri: token.href }} style={look('image')} resizeMode="contain" aria-label={token.text} />
        ) : (
          token.text
        )
      case 'br':
        return '\n'
      case 'checkbox':
        return token.checked ? '☑ ' : '☐ '
      case 'text':
        return token.tokens ? inline(token.tokens) : withLetters(token.text)
      default:
        return 'text' in token ? token.text : ''
    }
  }

  function piece(token: Piece): ReactNode {
    switch (token.type) {
      case 'space':
      case 'def':
        return null
      case 'heading':
        return (
          <View style={look('paragraph')}>
            {line(token.tokens, [look('heading'), styles.headings?.[token.depth - 1]])}
          </View>
        )
      case 'paragraph':
        return <View style={look('paragraph')}>{line(token.tokens)}</View>
      case 'code':
        return <Text style={look('code_block')}>{token.text}</Text>
      case 'hr':
        return <View style={look('hr')} />
      case 'blockquote':
        return <View style={look('blockquote')}>{block(token.tokens)}</View>
      case 'list':
        return token.items.map((item, i) => (
          <View key={i} style={look('list')}>
            <Text style={[look('text'), look('marker')]}>{token.ordered ? `${Number(token.start) + i}.` : '•'}</Text>
            <View style={own.fill}>{block(item.tokens)}</View>
          </View>
        ))
      case 'table':
        return (
          <View style={look('table')}>
            {[token.header, ...token.rows].map((cells, i) => (
              <View key={i} style={[look('tr'), i === 0 && styles.tableHeader]}>
                {cells.map((cell, at) => (
                  <View key={at} style={look('td')}>
                    {line(cell.tokens, [
                      cell.header && [look('strong'), styles.tableHeaderCell],
                      { textAlign: cell.align ?? 'left' },
                    ])}
                  </View>
                ))}
              </View>
            ))}
          </View>
        )
      default:
        return line([token])
    }
  }

  return <View style={look('body')}>{block(lexer(text))}</View>
})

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
  | Tokens.Link
  | Tokens.List
  | Tokens.Paragraph
  | Tokens.Space
  | Tokens.Strong
  | Tokens.Table
  | Tokens.Text

const letters: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0' }

/** "&lt;" is how Markdown writes a "<" that isn't HTML. */
const withLetters = (text: string) =>
  text.replace(/&(?:#(\d{1,6})|(\w+));/g, (all, code, name) =>
    code ? String.fromCodePoint(Number(code)) : (letters[name] ?? all),
  )

const mono = isIos() ? 'Courier' : 'monospace'
const plain = StyleSheet.create({
  body: {},
  text: { fontSize: getF(14), lineHeight: getW(20), color: colors.heading },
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
const own = StyleSheet.create({ fill: { flex: 1 } })
