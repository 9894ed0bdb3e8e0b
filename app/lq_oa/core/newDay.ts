import dayjs from './text/dayjs'
import { today } from './text/formats'

/** What `onNewDay` needs of a page; its timers and listeners end with it. */
interface LastingPage {
  later(ms: number, run: () => void): void
  onReturn(run: () => void): void
}

/**
 * Runs each time a new day has begun while the page is open, with the former day: at midnight, or when the user comes
 * back to an app that slept through it. The returned function looks for a new day at once.
 */
export function onNewDay(page: LastingPage, run: (formerDay: string) => void): () => void {
  let known = today()
  const look = () => {
    const former = known
    known = today()
    if (former !== known) run(former)
  }
  const awaitMidnight = () =>
    page.later(dayjs().endOf('day').diff() + 500, () => {
      look()
      awaitMidnight()
    })
  page.onReturn(look)
  awaitMidnight()
  return look
}
