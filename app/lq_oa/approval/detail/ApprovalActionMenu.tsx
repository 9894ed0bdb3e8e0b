import { StyleSheet, View } from 'react-native'
import { Layer } from '../../components/dialogs/Layer'
import { MenuCard, PopupMenu } from '../../components/dialogs/PopupMenu'
import type { ApprovalApplication } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { entriesFor, MenuEntry, menuEntries } from '../actions'

const { getW, addIpxBottomHeight } = screenMetrics

interface ApprovalActionMenuProps {
  /** Below "更多" of the title bar, or above that of the lower bar. */
  at: 'top' | 'bottom'
  showMenu: boolean
  dataDic: ApprovalApplication
  fromType?: number
  callback(isOpen: boolean): void
  pressIndex(index: MenuEntry): void
}

/** What may be done with an application, as a small card beside the button that opened it. */
export function ApprovalActionMenu({ at, showMenu, dataDic, fromType, callback, pressIndex }: ApprovalActionMenuProps) {
  if (!showMenu) return null
  const close = () => callback(false)
  const items = entriesFor(dataDic, fromType).map(index => ({
    text: menuEntries[index].text,
    icon: menuEntries[index].icon(),
    iconColor: at === 'top' && index === MenuEntry.progress ? colors.faint : undefined,
    run: () => pressIndex(index),
  }))
  if (at === 'top') return <PopupMenu items={items} staysOpen onClose={close} />
  return (
    <View style={styles.area}>
      <Layer edge="bottom" dim={0} contentStyle={styles.menu} onAway={close} onBack={close}>
        <MenuCard items={items} button="below" />
      </Layer>
    </View>
  )
}

const styles = StyleSheet.create({
  // "抄送" beside the menu's button can still be pressed.
  area: { ...StyleSheet.absoluteFill, left: getW(71.5), zIndex: 1000 },
  menu: { alignSelf: 'flex-start', marginBottom: getW(75.5) + addIpxBottomHeight() },
})
