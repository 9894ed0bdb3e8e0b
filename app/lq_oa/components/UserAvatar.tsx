import { useState } from 'react'
import {
  Image,
  type ImageProps,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { colors } from '../core/colors'
import { GlobalCache } from '../core/globalCache'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'
import { getFirstName } from '../core/text/formats'

const { getW, getF } = screenMetrics

interface UserAvatarProps {
  userName?: string | null
  /** The photo's address. */
  headLoGo?: string | null
  /** Stands on the disc in place of the name's first character. */
  letters?: string
  /** Shows while the photo loads. */
  defaultSource?: ImageProps['defaultSource']
  /** The diameter in design points. With it the disc has no margin and the main colour. */
  size?: number
  color?: string
  /** Called when the photo has loaded or is given up; it then doesn't fade in. */
  onPhoto?(): void
  viewStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/**
 * A person's photo, or the first character of the name on a disc: `<UserAvatar userName={name} headLoGo={photo} size={40} />`.
 * A photo that can't be loaded counts as none. Without a name it is the signed-in user; somebody who is named never gets
 * the user's photo.
 */
export function UserAvatar(props: UserAvatarProps) {
  const {
    defaultSource = images.tpzwt() as ImageProps['defaultSource'],
    size,
    color = size ? colors.main : '#3ec0ab',
    onPhoto,
    viewStyle,
    textStyle,
  } = props
  const sized = !!size && { width: getW(size), height: getW(size), borderRadius: getW(size) / 2, marginLeft: 0 }
  const { realName, headLoGo } = 'userName' in props ? { realName: props.userName } : (GlobalCache.userInfo ?? {})
  const photo = props.headLoGo || headLoGo
  const [lost, setLost] = useState('')
  if (photo && photo !== lost)
    return (
      <View style={[styles.disc, sized, viewStyle]}>
        <Image
          source={{ uri: photo }}
          defaultSource={defaultSource}
          style={styles.photo}
          fadeDuration={onPhoto && 0}
          onLoad={onPhoto}
          onError={() => {
            setLost(photo)
            onPhoto?.()
          }}
        />
      </View>
    )
  return (
    <View style={[styles.disc, sized, { backgroundColor: color }, viewStyle]}>
      <Text
        style={[styles.letter, !!size && { fontSize: getF(Math.round(size * (size > 24 ? 0.4 : 0.5))) }, textStyle]}
      >
        {props.letters ?? getFirstName(realName ?? '')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  disc: {
    width: getW(18),
    height: getW(18),
    marginLeft: getW(12),
    borderRadius: getW(9),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  photo: { width: '100%', height: '100%' },
  letter: { color: colors.white, fontSize: getF(10) },
})
