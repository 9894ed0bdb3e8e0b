/** A browser's page has no status bar to measure. */
export const watchStatusBar = (_run: (height: number) => void) => {}
export const hasStatusBarHeight = () => true
