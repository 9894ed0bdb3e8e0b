import type { MarkdownStyles } from '../../components/text/Markdown'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { aiColors } from './aiColors'

const { getW, getF } = screenMetrics

const text = (color: string) => ({ color, fontSize: getF(15), lineHeight: getF(getW(24)) })
const headingSizes = [32, 24, 18, 16, 13, 11]

/** Answers. Headings keep the size of the text. */
export const style_display: MarkdownStyles = {
  text: text(colors.text),
  paragraph: { marginVertical: getW(5) },
  code_inline: { borderWidth: 1, borderColor: aiColors.border, borderRadius: 4 },
  code_block: { color: colors.text },
}

/** The text of a link card. */
export const markdownStyles: MarkdownStyles = {
  text: text(colors.heading),
  paragraph: { marginVertical: getW(5) },
  heading: { fontWeight: '200' },
  headings: headingSizes.map(size => ({ fontSize: getF(size), lineHeight: getF(getW(Math.max(24, size * 1.25))) })),
  link: { color: 'blue' },
  blockquote: { backgroundColor: 'transparent', borderLeftWidth: 3, borderLeftColor: '#DDD', paddingLeft: getW(15) },
  code_block: { padding: 4, borderWidth: 0, fontWeight: '500', color: colors.heading, backgroundColor: '#DDD' },
  code_inline: { fontWeight: 'bold', backgroundColor: colors.line, borderRadius: 3 },
  hr: { backgroundColor: aiColors.border },
  table: { borderWidth: 1, borderColor: colors.heading, borderRadius: 3 },
  tableHeader: { backgroundColor: colors.heading },
  tableHeaderCell: { color: colors.white },
  image: { width: getW(240), height: getW(200) },
}

/** The user's own text, white on the main colour. */
export const userBubbleMarkdownStyles: MarkdownStyles = {
  ...markdownStyles,
  text: text(colors.white),
  code_block: { ...markdownStyles.code_block, color: colors.white, backgroundColor: colors.faint },
  code_inline: { ...markdownStyles.code_inline, backgroundColor: colors.soft },
}
