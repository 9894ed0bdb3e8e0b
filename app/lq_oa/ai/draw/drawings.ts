import { parseJson } from '../../core/text/json'

/** "/水墨画 山间小屋" names a style before the description. A style alone is its own description. */
export function splitPrompt(text: string) {
  const [prefix = '', promptName = ''] = /^\/(\S+)\s?/.exec(text) ?? []
  const prompt = text.slice(prefix.length)
  return { prompt: prompt.trim() ? prompt : text, promptName }
}

/** The image addresses in a drawing answer; none when its content is no JSON list. */
export function imagesIn(content: unknown): string[] {
  const list = parseJson(content)
  return Array.isArray(list) ? list.filter(url => typeof url === 'string' && url) : []
}
