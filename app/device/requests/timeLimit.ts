/** A timer that fires this many milliseconds late was held up: the phone had suspended the app. */
const late = 1000

/**
 * Runs after `ms` milliseconds without a response. An iPhone suspends an app soon after the user has left it, and back in
 * the app an ordinary timer would fire before a response that has long arrived: the wait then begins anew. Returns the
 * function that ends it.
 */
export function timeLimit(ms: number, run: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>
  const wait = () => {
    const due = Date.now() + ms
    timer = setTimeout(() => (Date.now() - due > late ? wait() : run()), ms)
  }
  wait()
  return () => clearTimeout(timer)
}
