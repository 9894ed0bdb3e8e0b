import type { TextInputProps } from 'react-native'

/**
 * Props for multi-line inputs that grow with their text. An iPhone would scroll within the input instead of the page, and the
 * line that is being typed would end up behind the keyboard. Not for inputs with a fixed or largest height, which have to
 * scroll.
 */
export const manyLines: TextInputProps = { multiline: true, scrollEnabled: false }
