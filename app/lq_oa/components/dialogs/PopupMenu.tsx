import { useState } from 'react'
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import type { Action } from '../page/Actions'
import { Tap } from '../Tap'
import { Layer } from './Layer'

const { getW, getH, getF, getSmallDP, statusBarHeight } = screenMetrics

export type MenuItem = Pick<Action, 'text' | 'run' | 'icon'> & { iconColor?: string }

interface MenuCardProps {
  items: MenuItem[]
  /** Where the button is that the pointer points at: above the card's right end, or below its left end. */
  button: 'above' | 'below'
  pointer?: ImageSourcePropType
  /** The items' texts are centred and in the main colour. */
  isBlue?: boolean
  /** Runs before the pressed item's action. */
  onClose?(): void
}

/** The white card of a menu with its pointer, for a menu that is placed by hand: `<MenuCard items={items} button="below" />`. */
export function MenuCard({ items, button, pointer, isBlue, onClose }: MenuCardProps) {
  const isUnderButton = button === 'above'
  return (
    <View role="menu" style={styles.menu}>
      {isUnderButton && (
        <Image source={pointer ?? images.ap_approvaling_trigon()} style={[styles.pointer, styles.up]} />
      )}
      <ScrollView style={styles.card} bounces={false} keyboardShouldPersistTaps="handled">
        {items.map(({ text, run, icon, iconColor }, i) => (
          <Tap
            key={`${text}.${i}`}
            role="menuitem"
            style={[styles.item, !isUnderButton && styles.lowItem, i > 0 && styles.divided]}
            onPress={() => {
              onClose?.()
              run()
            }}
          >
            {icon && <Image source={icon} style={styles.icon} tintColor={iconColor} resizeMode="contain" />}
            <Text style={[styles.text, isBlue && styles.blue]} numberOfLines={1}>
              {text}
            </Text>
          </Tap>
        ))}
      </ScrollView>
      {!isUnderButton && <Image source={pointer ?? images.xxjtsjx()} style={[styles.pointer, styles.down]} />}
    </View>
  )
}

interface PopupMenuProps extends Pick<MenuCardProps, 'items' | 'pointer' | 'isBlue'> {
  /** How dark the page below the title bar gets, 0 to 1. */
  dim?: number
  /** A tap on the title bar only closes the menu, too. */
  modal?: boolean
  /** A pressed item doesn't close the menu; its action may. */
  staysOpen?: boolean
  /** The card shows also without items. */
  showsEmpty?: boolean
  /** A tap beside the menu, the back key, or a pressed item, whose action runs afterwards. */
  onClose(): void
}

/**
 * A menu under the right end of the title bar:
 * `this.open(close => <PopupMenu items={[{ text: '编辑', run: this.edit }]} onClose={close} />)`.
 */
export const PopupMenu = ({ dim = 0, modal, staysOpen, showsEmpty, ...menu }: PopupMenuProps) => (
  <Layer
    edge="top"
    dim={dim}
    modal={modal}
    dimStyle={modal && styles.belowBar}
    contentStyle={[styles.corner, modal && styles.atBar]}
    onAway={menu.onClose}
    onBack={menu.onClose}
  >
    {(showsEmpty || menu.items.length > 0) && (
      <MenuCard {...menu} button="above" onClose={staysOpen ? undefined : menu.onClose} />
    )}
  </Layer>
)

/**
 * "更多" at the left end of a card's buttons, with a menu that floats above it until the next press:
 * `<MoreMenu items={[{ text: '复制', run: copy }]} />`.
 */
export function MoreMenu({ items }: { items: MenuItem[] }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <View style={styles.more}>
      <Tap aria-expanded={isOpen} style={styles.moreButton} shifts onPress={() => setOpen(!isOpen)}>
        <Text style={styles.moreText}>更多</Text>
      </Tap>
      {isOpen && items.length > 0 && (
        <View style={styles.floating}>
          <MenuCard items={items} button="below" onClose={() => setOpen(false)} />
        </View>
      )}
    </View>
  )
}

const hairline = getSmallDP(0.5)
const styles = StyleSheet.create({
  menu: { flexShrink: 1 },
  card: {
    flexGrow: 0,
    minWidth: getW(80),
    minHeight: getW(12),
    borderRadius: getW(6),
    borderWidth: hairline,
    borderColor: '#E8E9E9',
    backgroundColor: colors.white,
    boxShadow: '0 2px 10px rgba(0,0,0,0.12)',
  },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(44),
    marginHorizontal: getW(10),
    paddingHorizontal: getW(6),
  },
  lowItem: { height: getW(36) },
  divided: { borderTopWidth: hairline, borderTopColor: colors.line },
  icon: { width: getW(15), height: getW(15), marginRight: getW(9) },
  text: { fontSize: getF(13), color: colors.text },
  blue: { flexGrow: 1, textAlign: 'center', color: colors.main },
  pointer: { width: getW(14), height: getW(8), zIndex: 1 },
  up: { alignSelf: 'flex-end', marginRight: getW(12) },
  down: { marginLeft: getW(10) },
  corner: { alignSelf: 'flex-end', maxHeight: '85%', marginRight: getW(12) },
  atBar: { marginTop: getH(40) + statusBarHeight },
  belowBar: { top: getH(45) + statusBarHeight },
  more: { zIndex: 1, marginRight: 'auto' },
  moreButton: { minWidth: getW(44), height: 30, justifyContent: 'center' },
  moreText: { fontSize: getF(13), color: colors.soft },
  floating: { position: 'absolute', left: 0, bottom: 30, width: getW(90) },
})
