/** In a browser the navigators render their screens as plain views. */
export const screensEnabled = () => false
