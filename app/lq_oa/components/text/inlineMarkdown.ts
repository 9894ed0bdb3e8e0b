import { getDefaults, Hooks, Lexer, type Token, Tokenizer, type Tokens } from 'marked'

/**
 * Emphasis and links as Chinese texts use them. Markdown tells them from other text by the blanks around them, which Chinese
 * doesn't have.
 */

const anyOf = (flags: string, ...patterns: RegExp[]) =>
  new RegExp(patterns.map(({ source }) => source).join('|'), flags)

/** Stars and underscores that stand for themselves. */
const literalMarks = anyOf(
  'gu',
  // But not those around a word beside punctuation: 其中，*重点*是, 执照*有效*
  /(?<word>\*(?:(?![和与及或的])\p{L}){2,}\*)(?:(?=$|[\n，。：；、！？])|(?<=(?:^|[\n，。：；、！？])\k<word>))/u,
  // 20*30*40, (1+2)*3*4, 单价*数量*税率, 张*明和李*
  /\*(?<=[\p{L}\p{N})）%]\*)(?=[\p{L}\p{N}])/u,
  // *.doc, *.*
  /(?:^|[^*])\*(?=\.\w)|\*\.\*/u,
  // 2**10, 138****8000, ****1234
  /\d\*+(?=\d)|\*{4,}/u,
  // 姓名：____, ^_^
  /_{3,}|(?<eye>[^\s\w*])_(?=\k<eye>)/u,
)

/** What stands before and between two marks that aren't a pair. */
const noPair = anyOf(
  'su',
  // 姓名（*）、电话（*）, 姓名：**，电话：**, (*^_^*)
  /^.?\*[\p{Pe}\p{Pf}，。、；：,;^]/u,
  // 张**（138****8000）。**
  /^[\p{L}\p{N}]\*[（(].*[^）)]$/u,
  // 《**合同》和《**协议》
  /^.?\*.*[\p{Ps}\p{Pi}][^\p{Ps}\p{Pi}\p{Pe}\p{Pf}]*$/u,
  // 单价：**元，数量：**个, 尾号**34、**56
  /^[：:]\*[^，、；]*[，、；].*[：:]$|^[\p{L}\p{N}]\*\d+[，、]$/u,
)

class InlineHooks extends Hooks {
  /** Gets the text in which the library looks for marks. Code and links are hidden in it already. */
  override emStrongMask(text: string) {
    return text.replace(literalMarks, (all, word) => word ?? all.replace(/[*_]/g, '一'))
  }
}

/** Bold that begins or ends with punctuation: **注意：**请保存, or 见**《手册》**第一章. But 张**（138****8000） has none. */
const boldPunctuation = /^(\*\*\*?)(?:(?:["[“‘《【「\p{Sc}\p{So}]|[+-]\d)[^*]*[^\s*]|[^\s*][^*]*[\p{P}\p{S}])\1(?!\*)/u

/** What can follow an address: punctuation, bold text, or the next one in "https://oa.example/a和https://oa.example/b". */
const addressEnd = /[\s<，。；：！？、…《》【】「」“”‘’]|\*\*|[^!-~](?:https?:|[\w.+-]+@)/

/**
 * A Chinese page, file name or search word belongs to an address, the words behind it don't: https://oa.example/a请查收, or
 * https://oa.example/即可升级到v1.2.
 */
const addressOnly = /^.*(?:(?:[=#]|(?<=[^:/]\/.+)\/)[^!-~（）][^（）]*|(?:[/&?#=]|\.(?=[a-z]))[!-~]*)/i

class InlineTokenizer extends Tokenizer {
  override emStrong(src: string, masked: string, before = '') {
    const start = masked.length - src.length
    if (masked[start] !== src[0]) return undefined
    const length = src.startsWith('**') && boldPunctuation.exec(masked.slice(start))?.[0].length
    const token = length ? this.bold(src.slice(0, length)) : super.emStrong(src, masked, before)
    return token && !noPair.test(`${before}*${token.text}`) ? token : undefined
  }

  private bold(raw: string): Tokens.Strong {
    const text = raw.slice(2, -2)
    return { type: 'strong', raw, text, tokens: this.lexer.inlineTokens(text) }
  }

  /** The address of a shared folder, \\server\项目, keeps both backslashes. */
  override escape(src: string) {
    const folder = /^\\\\[\w.-]+\\[^\\\s，。；、）”》][^\s，。；、）”》]*/.exec(src)?.[0]
    return folder ? { type: 'escape' as const, raw: folder, text: folder } : super.escape(src)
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

const options = { ...getDefaults(), hooks: new InlineHooks(), tokenizer: new InlineTokenizer() }

/** Most texts have none of these, and are shown at once. */
const marks = /[\\`*_~[<&@]|\/\/|www\.| \n/i

/** The parts of one paragraph, heading or cell. `links` are the definitions of the whole text. */
export function inlineTokens(text: string, links: object): Token[] {
  if (!marks.test(text)) return [{ type: 'text', raw: text, text }]
  const lexer = new Lexer(options)
  Object.assign(lexer.tokens.links, links)
  return lexer.inlineTokens(text)
}
