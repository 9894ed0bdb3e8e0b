const pages: Record<string, string> = {
  'static/agreement.html': '岚雀OA注册协议',
  'static/privacy-agreement.html': '岚雀OA隐私政策',
}

/** The web pages that the app opens: enough to see that the right one came. */
export const webPage = (path: string) =>
  `<!DOCTYPE html><html lang="zh"><meta name="viewport" content="width=device-width"><title>${pages[path] ?? '页面'}</title><body style="font:16px/1.7 system-ui;padding:20px"><h2>${pages[path] ?? '页面'}</h2><p>这是预览用的页面，正式内容由网站提供。</p></body></html>`
