import type { TextStyle } from 'react-native'

/** The style that makes a multi-line input as high as its text. A phone does that by itself. */
export const growWithText: TextStyle = {}
