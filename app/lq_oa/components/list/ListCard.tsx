import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF, getSmallDP } = screenMetrics

/** The label with its own colon, and the value: a text, a number or an element. */
export type CardLine = [label: string, value: ReactNode]

interface ListCardProps {
  title?: ReactNode
  /** Cuts the title after so many lines. */
  titleLines?: number
  /** Before and after the title: a tag, an avatar, a status pill. */
  left?: ReactNode
  right?: ReactNode
  lines?: (CardLine | false)[]
  /** A row under a thin line, for times and buttons. */
  footer?: ReactNode
  style?: StyleProp<ViewStyle>
  onPress?(): void
  children?: ReactNode
}

/**
 * One record of a list on a white card; its children come between the lines and the footer:
 *
 *     <ListCard title={bug.title} right={<StatusPill text={bug.status} />} lines={[['创建人：', bug.creator]]}
 *       footer={<Actions as="row" items={actions} />} onPress={open} />
 */
export function ListCard(props: ListCardProps) {
  const { title, titleLines, left, right, lines = [], footer, style, onPress, children } = props
  const content = (
    <>
      {!!(title || left || right) && (
        <View style={styles.head}>
          {left}
          <Text style={styles.title} numberOfLines={titleLines}>
            {title}
          </Text>
          {right}
        </View>
      )}
      {lines
        .filter(line => line !== false)
        .map(([label, value], i) =>
          typeof value === 'object' && value !== null ? (
            <View key={i} style={[styles.line, styles.row]}>
              <Text style={styles.text}>{label}</Text>
              {value}
            </View>
          ) : (
            <Text key={i} style={[styles.line, styles.text]} numberOfLines={1}>{`${label}${value ?? ''}`}</Text>
          ),
        )}
      {children}
      {!!footer && <View style={[styles.row, styles.footer]}>{footer}</View>}
    </>
  )
  const cardStyle = [styles.card, !!footer && styles.withFooter, style]
  // Not a button, because a card can contain buttons.
  return onPress ? (
    <Tap role="group" accessible={false} style={cardStyle} onPress={() => onPress()}>
      {content}
    </Tap>
  ) : (
    <View role="group" style={cardStyle}>
      {content}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    marginTop: getW(12),
    marginHorizontal: getW(12),
    padding: getW(15),
    borderRadius: getW(8),
    backgroundColor: colors.white,
  },
  withFooter: { paddingBottom: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: getW(8), marginBottom: getW(4) },
  title: { flex: 1, fontSize: getF(16), fontWeight: 'bold', color: colors.text },
  row: { flexDirection: 'row', alignItems: 'center' },
  line: { marginTop: getW(6) },
  text: { fontSize: getF(13), color: colors.soft },
  footer: {
    minHeight: getW(44),
    marginTop: getW(12),
    paddingVertical: getW(7),
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: colors.line,
  },
})
