import { useState } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native'
import { growWithText } from '../../../device/views/growWithText'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

export type MenuEntry = [text: string, icon: () => ImageSourcePropType, run: () => void]

const aiProduct: MenuEntry = ['AI应用', images.aiyy, () => navigate('AItypeListPage', {})]

interface AiInputBarProps {
  field: TextInputProps
  isReq: boolean
  menu: MenuEntry[]
  onSend(): void
  onVoice(): void
}

/** The text bar of a conversation, with the page's menu above it while that is open. */
export function AiInputBar({ field, isReq, menu, onSend, onVoice }: AiInputBarProps) {
  const [showMenu, setShowMenu] = useState(false)
  const menuView = (
    <View style={styles.menu}>
      {[aiProduct, ...menu].map(([text, icon, run]) => (
        <Tap
          key={text}
          style={styles.entry}
          onPress={() => {
            run()
            setShowMenu(false)
          }}
        >
          <Image source={icon()} style={styles.entryIcon} resizeMode="contain" />
          <Text style={styles.entryText}>{text}</Text>
        </Tap>
      ))}
    </View>
  )
  return (
    <>
      {showMenu && menuView}
      <View style={styles.bar}>
        <Tap label="更多" aria-expanded={showMenu} style={styles.button} shifts onPress={() => setShowMenu(!showMenu)}>
          <Image source={images.qhxht()} style={styles.menuIcon} />
        </Tap>
        <View style={styles.box}>
          <TextInput
            {...field}
            placeholder="请输入 或 点击以上话题"
            placeholderTextColor={colors.faint}
            style={[styles.input, growWithText]}
            onSubmitEditing={onSend}
          />
          <Tap label="语音输入" style={styles.voice} onPress={onVoice}>
            <Image source={images.mkfhs()} style={styles.voiceIcon} resizeMode="contain" />
          </Tap>
        </View>
        <Tap label="发送" aria-busy={isReq} style={styles.button} shifts onPress={onSend}>
          <Image source={isReq ? images.jzfs() : images.sendicon()} style={styles.sendIcon} resizeMode="contain" />
        </Tap>
      </View>
    </>
  )
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const

const styles = StyleSheet.create({
  menu: {
    flexDirection: 'row',
    height: getW(133),
    paddingHorizontal: getW(10),
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  entry: { ...centred, width: getW(100), gap: getW(10) },
  entryIcon: { width: getW(65), height: getW(52) },
  entryText: { fontSize: getF(13), fontWeight: 'bold', color: colors.text },
  bar: { flexDirection: 'row', alignItems: 'flex-end', padding: getW(2) },
  button: { ...centred, width: getW(52), height: getW(52) },
  menuIcon: { width: getW(34), height: getW(34) },
  sendIcon: { width: getW(48), height: getW(48) },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-end',
    marginVertical: getW(9),
    borderRadius: getW(4),
    backgroundColor: colors.field,
  },
  input: {
    flex: 1,
    minHeight: getW(34),
    maxHeight: getW(130),
    paddingLeft: getW(10),
    paddingVertical: getW(8),
    fontSize: getF(13),
    color: colors.text,
  },
  voice: { ...centred, width: getW(36), height: getW(34) },
  voiceIcon: { width: getW(18), height: getW(18) },
})
