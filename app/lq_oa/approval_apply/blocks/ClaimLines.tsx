import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import type { Amount } from '../form/types'

const { getW, getF } = screenMetrics

interface ClaimLinesProps<L> {
  lines: L[]
  total: Amount
  renderLine(line: L, position: number): ReactNode
  onAdd(): void
  onDelete(position: number): void
}

/** The numbered lines of a claim for expenses, with their total. */
export const ClaimLines = <L extends { indexs: number }>({
  lines,
  total,
  renderLine,
  onAdd,
  onDelete,
}: ClaimLinesProps<L>) => (
  <>
    {lines.map((line, i) => (
      <View key={line.indexs} style={styles.box}>
        <View style={styles.head}>
          <Text style={styles.title}>{`费用报销单${line.indexs}:`}</Text>
          <Tap label="删除" style={styles.button} shifts onPress={() => onDelete(i)}>
            <Text style={styles.x}>x</Text>
          </Tap>
        </View>
        {renderLine(line, i)}
      </View>
    ))}
    <View style={styles.foot}>
      <Tap style={styles.button} onPress={onAdd}>
        <Text style={styles.link}>+增加报销单</Text>
      </Tap>
      <Text style={styles.total}>{`合计金额:￥${total}`}</Text>
    </View>
  </>
)

const row = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' } as const

const styles = StyleSheet.create({
  box: {
    marginTop: getW(10),
    marginHorizontal: getW(12),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: getW(6),
    overflow: 'hidden',
  },
  head: { ...row, paddingLeft: getW(12), backgroundColor: colors.field },
  title: { fontSize: getF(13), fontWeight: 'bold', color: colors.text },
  button: { height: getW(38), paddingHorizontal: getW(12), justifyContent: 'center' },
  x: { fontSize: getF(16), color: colors.faint },
  foot: { ...row, paddingVertical: getW(6), paddingRight: getW(12) },
  link: { fontSize: getF(13), color: colors.main },
  total: { flexShrink: 1, fontSize: getF(13), color: colors.red },
})
