import type { TextInputProps } from 'react-native'
import { os } from './os'

/**
 * For inputs of one line whose text stands at the right or in the middle. Android takes such a line for endlessly wide and
 * keeps every drag that starts on it, so that the page doesn't scroll. A password can't have more lines than one.
 */
export const oneLine: TextInputProps = os() === 'android' ? { multiline: true, submitBehavior: 'blurAndSubmit' } : {}
