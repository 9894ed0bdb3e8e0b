import { lookup } from './protocol.ts'

const pages = lookup<Record<string, string>>({
  'static/agreement.html': '岚雀OA注册协议',
  'static/privacy-agreement.html': '岚雀OA隐私政策',
  'licence/': '证照信息',
  'licence/license.html': '证照信息',
})

const escaped = (text: string) => text.replace(/[&<>"]/g, letter => `&#${letter.charCodeAt(0)};`)

/** The web pages that the app opens: enough to see that the right one came, and which file the preview would show. */
export function webPage(path: string, query: URLSearchParams) {
  const file =
    path === 'preview/view' ? decodeURIComponent(/([^/]*?)(?:\?|$)/.exec(query.get('url') ?? '')?.[1] ?? '') : ''
  const title = escaped(file || pages[path] || '页面')
  const text = file
    ? `这里会显示文件内容。${query.get('watermarkTxt') ?? ''}`
    : '这是预览用的页面，正式内容由网站提供。'
  return `<!DOCTYPE html><html lang="zh"><meta name="viewport" content="width=device-width"><title>${title}</title><body style="font:16px/1.7 system-ui;padding:20px"><h2>${title}</h2><p>${escaped(text)}</p></body></html>`
}

/** The manual behind "帮助中心": one page, as short as a document can be. */
export const manual = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 300 400]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>endobj
4 0 obj<</Length 39>>stream
BT /F 20 Tf 60 300 Td(Lanque OA)Tj ET
endstream endobj
5 0 obj<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>endobj
trailer<</Root 1 0 R>>
%%EOF`
