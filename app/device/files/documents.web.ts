import type { LoadedDocument } from './documents'

/** A browser shows the document itself, in a new tab. */
export async function loadPdf(address: string, name: string): Promise<LoadedDocument> {
  const response = await fetch(address)
  // Whatever came, it is shown as a document and never runs as a page of the app.
  const file = new File([await response.blob()], name, { type: 'application/pdf' })
  return {
    status: response.status,
    async open() {
      if (!window.open(URL.createObjectURL(file))) throw new Error('The browser opens no further page')
    },
  }
}
