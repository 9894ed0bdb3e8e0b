import type { ReactNode } from 'react'
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF, getSmallDP } = screenMetrics

export interface MenuRow {
  label: string
  icon?: ImageSourcePropType
  value?: string
  /** Stands at the end of a row that can be pressed, in place of the arrow. */
  sign?: ImageSourcePropType
  onPress?(): void
}

interface MenuRowsProps {
  rows: (MenuRow | false)[]
  /** With round corners and space around. */
  card?: boolean
  /** Emphasises the values instead of the labels. */
  record?: boolean
  bold?: boolean
}

/**
 * Rows that lead somewhere, in one white block:
 * `<MenuRows rows={[{ label: '个人资料', icon: images.grzl(), onPress: () => navigate('PersonMsgPage') }]} />`.
 */
export const MenuRows = ({ rows, card, record, bold }: MenuRowsProps) => (
  <View style={[styles.rows, card && styles.card]}>
    {rows
      .filter(row => row !== false)
      .map((row, i) => (
        <Tap
          key={row.label}
          disabled={!row.onPress}
          role={row.onPress ? 'button' : 'none'}
          style={[styles.row, i > 0 && styles.rule]}
          onPress={row.onPress}
        >
          {row.icon && <Image source={row.icon} style={styles.icon} />}
          <Text style={[styles.label, record && styles.soft, bold && styles.bold]}>{row.label}</Text>
          <Text style={[styles.value, record && styles.strong]}>{row.value}</Text>
          {row.onPress && <Image source={row.sign ?? images.rjt()} style={row.sign ? styles.sign : styles.arrow} />}
        </Tap>
      ))}
  </View>
)

/** The grey background on which a page's blocks lie. */
export const MenuBackground = ({ children }: { children: ReactNode }) => (
  <ScrollView style={styles.background} contentContainerStyle={styles.blocks}>
    {children}
  </ScrollView>
)

const styles = StyleSheet.create({
  background: { flex: 1, backgroundColor: colors.field },
  blocks: { paddingVertical: getW(10) },
  rows: { backgroundColor: colors.white, paddingHorizontal: getW(15) },
  card: { marginHorizontal: getW(12), marginTop: getW(12), borderRadius: getW(8) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(50),
    paddingVertical: getW(8),
  },
  rule: { borderTopWidth: getSmallDP(0.5), borderTopColor: colors.divider },
  icon: { width: getW(20), height: getW(20), marginRight: getW(10) },
  label: { minWidth: getW(60), fontSize: getF(14), color: colors.text },
  bold: { fontWeight: 'bold' },
  soft: { color: colors.soft },
  value: { flex: 1, marginLeft: getW(10), textAlign: 'right', fontSize: getF(12), color: colors.soft },
  strong: { fontSize: getF(14), color: colors.text },
  arrow: { width: getW(7), height: getW(13), marginLeft: getW(10) },
  sign: { width: getW(18), height: getW(18), marginLeft: getW(10) },
})
