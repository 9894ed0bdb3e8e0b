/** In a browser the navigators draw their screens as plain views. */
export const screensEnabled = () => false
