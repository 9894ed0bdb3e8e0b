import { Component, type ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { withoutTags } from '../../core/text/html'
import { Tap } from '../Tap'

const { getW, getF, getSmallDP } = screenMetrics

/** A label, its value and options: `html` shows as plain text and opens on its own page, `lines` cuts a long text. */
export type Info = [label: string, value: ReactNode, more?: { html?: string; lines?: number; onPress?(): void }]

interface InfoRowsProps {
  rows: (Info | false)[]
  /** On a white card with round corners. */
  card?: boolean
  /** Values start right beside their labels instead of ending at the right edge. */
  beside?: boolean
}

/** The fields of a record as read-only rows: `<InfoRows rows={[['姓名', user.realName], ['部门', user.deptName]]} />`. */
export class InfoRows extends Component<InfoRowsProps> {
  private row([label, value, { html, lines, onPress } = {}]: Info, i: number) {
    const { beside } = this.props
    const open = html ? () => push('Ev_htmlPage', { title: label, html }) : onPress
    const shown = html ? withoutTags(html) : value
    return (
      <Tap
        key={i}
        disabled={!open}
        role={open ? 'button' : 'none'}
        style={[styles.row, i > 0 && styles.rule]}
        onPress={open}
      >
        <Text style={[styles.label, beside && styles.wideLabel]}>{label}</Text>
        {typeof shown === 'object' && shown !== null ? (
          <View style={beside ? styles.ownBeside : styles.own}>{shown}</View>
        ) : (
          <Text style={[styles.value, beside && styles.left]} numberOfLines={html ? 3 : lines}>
            {String(shown ?? '')}
          </Text>
        )}
        {open && <Image source={images.rightjt()} style={styles.arrow} />}
      </Tap>
    )
  }

  override render() {
    const { rows, card } = this.props
    return (
      <View style={[styles.rows, card && styles.card]}>
        {rows.filter(row => row !== false).map((row, i) => this.row(row, i))}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  rows: { backgroundColor: colors.white, paddingHorizontal: getW(15) },
  card: { borderRadius: getW(8), marginHorizontal: getW(12), marginTop: getW(10) },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: getW(46), paddingVertical: getW(10) },
  rule: { borderTopWidth: getSmallDP(0.5), borderTopColor: colors.line },
  label: { width: getW(96), marginRight: getW(10), fontSize: getF(14), color: colors.soft },
  value: { flex: 1, textAlign: 'right', fontSize: getF(14), color: colors.text },
  own: { flex: 1, alignItems: 'flex-end' },
  wideLabel: { width: getW(104) },
  left: { textAlign: 'left' },
  ownBeside: { flex: 1, flexDirection: 'row' },
  arrow: { width: getW(7), height: getW(13), marginLeft: getW(8) },
})
