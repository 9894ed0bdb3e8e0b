import type { TextInputProps } from 'react-native'

export const oneLine: TextInputProps = {}
