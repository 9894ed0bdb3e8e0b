import { getDefaults, Hooks, Lexer, type Token, Tokenizer, type Tokens } from 'marked'

/**
 * Emphasis and links as Chinese texts use them. Markdown tells them from other text by the blanks around them, which Chinese
 * doesn't have. In doubt a mark stays as typed: a star too many harms less than a number or a name that lost its own.
 */

/** Marks that never belong to emphasis: 2**10, 138****8000, *.doc, 姓名：____, ^_^. */
const literalMarks = /\d\*+(?=\d)|(?:^|[^*])\*(?=\.\w)|\*{4,}|_{3,}|\*?\^_\^\*?/g

class InlineHooks extends Hooks {
  /** Gets the text in which the library looks for marks. Code and links are hidden in it already. */
  override emStrongMask(text: string) {
    return text.replace(literalMarks, all => all.replace(/[*_]/g, '一'))
  }
}

/** What can't begin emphasis: 姓名（*）、电话（*）, 姓名：**，电话：**, SELECT a.*, b.*, 底薪 *0.8. */
const noBeginning = /^\*+[),;:）》】」”，。、；：！？]|^\*\d/

/** Stars behind a letter or number can be those of a name or a formula: 张*明, 张**（138****8000）, 单价*数量. */
const isInName = (before: string, text: string) =>
  /[\p{L}\p{N})）%]$/u.test(before) && /^(?:\*[\p{L}\p{N}]|\*\*（)/u.test(text)

/** Bold text needs no blanks around it: **注意：**请保存, 见**《手册》**第一章. But there is none in 《**合同》和《**协议》. */
const bold = /^\*\*(?![\s*])[^*]*[^\s*（《【「“‘、]\*\*(?!\*)/

/**
 * Words can follow an address without a blank: https://oa.example/a请查收. But the name of a file, of a page in a folder and a
 * search word can be Chinese, too: /报价.pdf, /wiki/请假, ?q=年假.
 */
const address = /^[!-~]+(?:(?<=\/)[^\s，。；：！？、]+?\.[a-z]\w{1,3}(?!\w)|(?<=\w\/.*\/|=)[^\s，。；：！？、（）]+)?/i

class InlineTokenizer extends Tokenizer {
  override emStrong(src: string, masked: string, before = '') {
    const text = masked.slice(masked.length - src.length)
    if (text[0] !== src[0] || noBeginning.test(text) || isInName(before, text)) return undefined
    const length = bold.exec(text)?.[0].length
    return length ? this.bold(src.slice(0, length)) : super.emStrong(src, masked, before)
  }

  private bold(raw: string): Tokens.Strong {
    const text = raw.slice(2, -2)
    return { type: 'strong', raw, text, tokens: this.lexer.inlineTokens(text) }
  }

  /** A "~" means "to": 每天2~3次，每次10~15分钟. So do two between numbers: 工期10~~15天，保修20~~30天. */
  override del(src: string, masked: string, before = '') {
    const struck = src.startsWith('~~') ? super.del(src, masked, before) : undefined
    const isRange = struck && /\d$/.test(before) && /^\d/.test(src.slice(struck.raw.length))
    return isRange ? undefined : struck
  }

  /** A shared folder keeps both of its backslashes: \\server\项目. */
  override escape(src: string) {
    return /^\\\\[\w.-]+\\(?!\\)/.test(src)
      ? ({ type: 'escape', raw: '\\\\', text: '\\\\' } as const)
      : super.escape(src)
  }

  /** Takes marks that mean nothing at once: one by one, thousands of them would freeze the phone. */
  override inlineText(src: string) {
    const marks = /^[*_]+/.exec(src)?.[0]
    return marks ? ({ type: 'text', raw: marks, text: marks, escaped: false } as const) : super.inlineText(src)
  }

  override url(src: string) {
    return /^(?:https?:\/\/|www\.)/i.test(src) ? super.url(address.exec(src)?.[0] ?? '') : super.url(src)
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
