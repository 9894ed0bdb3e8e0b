import { getDefaults, Hooks, Lexer, type Token, Tokenizer } from 'marked'

/**
 * Emphasis and links as Chinese texts use them. Markdown tells them from other text by the blanks around them, which Chinese
 * doesn't have.
 */

/** Marks that stand for themselves: in 20*30*40, 张*明, 138****8000 and *.pdf, and a line to write on, ____. */
const literalMarks = /[\p{L}\p{N}]\*(?=[\p{L}\p{N}])|(?:^|[^*])\*(?=\.\w)|\d\*+(?=\d)|\*{4,}|_{3,}/gu

class InlineHooks extends Hooks {
  /** Gets the text in which the library looks for marks. Code and links are hidden in it already. */
  override emStrongMask(text: string) {
    return text.replace(literalMarks, all => all.replace(/[*_]/g, '一'))
  }
}

/** Bold that begins or ends with punctuation: **注意：**请保存, or 见**《手册》**第一章. But 张**（138****8000） has none. */
const boldPunctuation = /^(\*\*\*?)(?:["[“‘《【「][^*]*[^\s*]|[^\s*][^*]*[\p{P}\p{S}])\1(?!\*)/u

/** What can follow an address: punctuation, or the next one in "https://oa.example/a和https://oa.example/b". */
const addressEnd = /[\s<，。；：！？、…《》【】「」“”‘’]|[^!-~]https?:/

/** A Chinese file name or search word belongs to an address, the words behind it don't: https://oa.example/a请查收. */
const addressOnly = /^.*(?:=[^!-~（）][^（）]*|[/.&?#=][!-~]*)/

class InlineTokenizer extends Tokenizer {
  override emStrong(src: string, masked: string, before?: string) {
    const start = masked.length - src.length
    if (masked[start] !== src[0]) return undefined
    const length = src.startsWith('**') && boldPunctuation.exec(masked.slice(start))?.[0].length
    if (!length) return super.emStrong(src, masked, before)
    const text = src.slice(2, length - 2)
    return { type: 'strong' as const, raw: src.slice(0, length), text, tokens: this.lexer.inlineTokens(text) }
  }

  /** A single "~" means "to": 每天2~3次，每次10~15分钟. */
  override del(src: string, masked: string, before?: string) {
    return src.startsWith('~~') ? super.del(src, masked, before) : undefined
  }

  /** Takes marks that mean nothing at once: one by one, thousands of them would freeze the phone. */
  override inlineText(src: string) {
    const marks = /^[*_]+/.exec(src)?.[0]
    return marks ? { type: 'text' as const, raw: marks, text: marks, escaped: false } : super.inlineText(src)
  }

  override url(src: string) {
    if (!/^(?:https?:\/\/|www\.)/i.test(src)) return super.url(src)
    const [address] = addressOnly.exec(src.split(addressEnd, 1)[0]) ?? ['']
    return super.url(address)
  }
}

/** The parts of one paragraph, heading or cell. `links` are the definitions of the whole text. */
export function inlineTokens(text: string, links: object): Token[] {
  const lexer = new Lexer({ ...getDefaults(), hooks: new InlineHooks(), tokenizer: new InlineTokenizer() })
  Object.assign(lexer.tokens.links, links)
  return lexer.inlineTokens(text)
}
