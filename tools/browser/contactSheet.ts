import type { Browser } from '@playwright/test'

export interface Picture {
  label: string
  image: Buffer
  hasErrors: boolean
}

/** More phones in a row make the text too small to read. */
export const picturesPerSheet = 5

/** The pictures side by side under their labels, as one PNG. */
export async function contactSheet(browser: Browser, pictures: Picture[], width: number) {
  const figures = pictures.map(
    ({ label, image, hasErrors }) =>
      `<figure><figcaption>${label}${hasErrors ? ' <b>errors</b>' : ''}</figcaption>
      <img src="data:image/png;base64,${image.toString('base64')}"></figure>`,
  )
  const page = await browser.newPage()
  try {
    await page.setContent(`<style>
      body { display: flex; gap: 10px; width: max-content; margin: 0; padding: 0 10px 10px; background: #333 }
      figure, img { display: block; margin: 0; width: ${width}px }
      figcaption { font: 16px/32px sans-serif; color: #fff; white-space: nowrap; overflow: hidden }
      b { color: #ff8a80 }
    </style>${figures.join('')}`)
    return await page.locator('body').screenshot()
  } finally {
    await page.close()
  }
}
