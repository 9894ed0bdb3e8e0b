/*
 * Shows what can be done with an application as a card with a small pointer towards its button.
 * entriesFor turns the application and fromType into a list of indexes; each index finds its icon
 * and text in menuEntries and is what pressIndex reports. The parent owns the open state, and the
 * menu merely asks to be closed. The prop `at` selects one of two style sets and decides on which
 * side of the card the pointer stands.
 */
import { Fragment } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { Layer } from '../components/dialogs/Layer'
import { Tap } from '../components/Tap'
import type { ApprovalApplication } from '../core/approvalForm'
import { colors } from '../core/colors'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'
import { entriesFor, menuEntries, progress } from './actions'

const { getW, getF, getSmallDP, addIpxBottomHeight } = screenMetrics

interface ApprovalActionMenuProps {
  /** Below "更多" of the title bar, or above that of the lower bar. */
  at: 'top' | 'bottom'
  showMenu: boolean
  dataDic: ApprovalApplication
  fromType?: number
  /**
   * Called here with false alone, when the layer reports a press away or a step back. Choosing an
   * entry doesn't call it, so closing the menu after a choice is up to the parent.
   */
  callback(isOpen: boolean): void
  /**
   * Receives the entry's index in menuEntries, not its row: if entriesFor returns [2, 5], the
   * second row reports 5.
   */
  pressIndex(index: number): void
}

/** What may be done with an application, as a small card beside the button that opened it. */
export function ApprovalActionMenu({ at, showMenu, dataDic, fromType, callback, pressIndex }: ApprovalActionMenuProps) {
  // A closed menu mounts no Layer and doesn't work out its entries.
  if (!showMenu) return null
  const look = looks[at]
  const shut = () => callback(false)
  const pointer = (
    <Image source={at === 'top' ? images.ap_approvaling_trigon() : images.xxjtsjx()} style={look.pointer} />
  )
  return (
    <View style={[styles.ground, look.ground]}>
      <Layer edge={at} dim={0} onAway={shut} onBack={shut}>
        <View style={look.place}>
          {at === 'top' && pointer}
          <View style={[styles.card, look.card]}>
            {entriesFor(dataDic, fromType).map((index, i) => (
              <Fragment key={index}>
                {i > 0 && <View style={styles.line} />}
                <Tap style={[styles.row, look.row]} onPress={() => pressIndex(index)}>
                  <Image
                    source={menuEntries[index].icon()}
                    style={[look.icon, index === progress && look.progress]}
                    resizeMode="contain"
                  />
                  <Text style={styles.text}>{menuEntries[index].text}</Text>
                </Tap>
              </Fragment>
            ))}
          </View>
          {at === 'bottom' && pointer}
        </View>
      </Layer>
    </View>
  )
}

/**
 * The ground is laid over the parent's whole area, above its siblings; the bottom look then moves
 * its left edge.
 */
const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, zIndex: 1000 },
  card: {
    width: getW(113),
    borderRadius: getW(6),
    borderWidth: getSmallDP(0.5),
    borderColor: '#e6e6e6',
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: getW(16) },
  line: { height: getSmallDP(0.5), marginHorizontal: getW(10), backgroundColor: colors.line },
  text: { marginLeft: getW(9), fontSize: getF(13), color: colors.text },
})

/**
 * Both sets have the same keys, some of them empty, so that `look` can be read without asking
 * which one it is. Margins add up: at the top the pointer ends 12 + 12 = 24 units from the right
 * edge of the layer's content. The sheets are built once when the module loads, so
 * addIpxBottomHeight() is read a single time.
 */
const looks = {
  top: StyleSheet.create({
    ground: {},
    place: { alignItems: 'flex-end', marginRight: getW(12) },
    pointer: { width: getW(14), height: getW(8), marginRight: getW(12), zIndex: 1 },
    card: {},
    row: { height: getW(44) },
    icon: { width: getW(15), height: getW(15) },
    progress: { tintColor: colors.faint },
  }),
  bottom: StyleSheet.create({
    // "抄送" beside the menu's button can still be pressed.
    ground: { left: getW(71.5) },
    place: { alignItems: 'flex-start', marginBottom: getW(75.5) + addIpxBottomHeight() },
    pointer: { width: getW(14), height: getW(8), marginLeft: getW(10) },
    card: { boxShadow: '0 2px 10px rgba(0,0,0,0.12)' },
    row: { height: getW(35) },
    icon: { width: getW(13), height: getW(13) },
    progress: {},
  }),
}
