import type { TextInputProps } from 'react-native'
import { os } from '../system/os'

/**
 * Props for single-line inputs with right-aligned or centred text. Android treats such a line as endlessly wide and
 * takes every drag that starts on it, so that the page doesn't scroll; in a multi-line input it doesn't. Not for
 * passwords, which can't be multi-line.
 */
export const oneLine: TextInputProps = os() === 'android' ? { multiline: true, submitBehavior: 'blurAndSubmit' } : {}
