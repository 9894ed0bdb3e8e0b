import { timeLimit } from './timeLimit'

/** An iPhone gives up after the same time. */
const idleTimeout = 60_000

/**
 * Posts a file and returns the text of the response. It may take any time as long as it goes on: without a time limit Android
 * waits for a quarter of an hour on a line that is connected but dead, and `fetch` doesn't tell how far it is.
 */
export function sendUpload(url: string, headers: Record<string, string>, body: FormData): Promise<string> {
  const request = new XMLHttpRequest()
  let stopWaiting = () => {}
  const sent = new Promise<string>((resolve, reject) => {
    const restartTimer = () => {
      stopWaiting()
      stopWaiting = timeLimit(idleTimeout, () => {
        request.abort()
        reject(new Error(`No progress for ${idleTimeout} ms`))
      })
    }
    request.open('POST', url)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    request.upload.onprogress = restartTimer
    request.onload = () => resolve(request.responseText)
    request.onerror = () => reject(new Error('The connection failed'))
    request.ontimeout = request.onerror
    restartTimer()
    request.send(body)
  })
  return sent.finally(() => stopWaiting())
}
