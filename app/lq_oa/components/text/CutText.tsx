import { useState } from 'react'
import { Text, type TextProps } from 'react-native'
import { onTap } from '../../../device/system/taps'
import { HeadCutText } from '../../../device/views/HeadCutText'

interface CutTextProps extends TextProps {
  /** Cuts a single line at its start instead of its end. */
  atHead?: boolean
}

/** One line of a text, or `numberOfLines`, and all of it after a tap: `<CutText atHead>{file.name}</CutText>`. */
export function CutText({ atHead, numberOfLines = 1, ...props }: CutTextProps) {
  const [isWhole, setWhole] = useState(false)
  if (isWhole) return <Text {...props} />
  const Line = atHead ? HeadCutText : Text
  return <Line {...props} numberOfLines={numberOfLines} suppressHighlighting onPress={onTap(() => setWhole(true))} />
}
