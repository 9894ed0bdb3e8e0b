/** The title bar of the package screens, and the band below it. */
export const darkBar = { backgroundColor: '#2F2E31' }
