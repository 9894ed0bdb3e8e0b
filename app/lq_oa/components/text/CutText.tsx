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
  const show = onTap(() => setWhole(true))
  // A screen reader reads all of it at once. Without a role, phones would call a text with `onPress` a link.
  return <Line {...props} role="none" numberOfLines={numberOfLines} suppressHighlighting onPress={show} />
}
