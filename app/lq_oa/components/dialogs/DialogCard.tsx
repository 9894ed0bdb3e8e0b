import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF, getSmallDP } = screenMetrics

interface DialogCardProps {
  title?: string
  text: ReactNode
  /** From left to right; the last one is the main action. */
  buttons: string[]
  /** Two halves under a line instead of two pills. */
  look?: 'split'
  onDone(button: number): void
}

/** The white card with a message and its buttons, for a `Layer`: `<DialogCard text="已提交" buttons={['确定']} onDone={close} />`. */
export function DialogCard({ title, text, buttons, look, onDone }: DialogCardProps) {
  const isSplit = look === 'split'
  return (
    <View style={[styles.card, isSplit ? styles.splitCard : styles.pillCard]}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      {typeof text === 'string' ? <Text style={[styles.text, isSplit && styles.splitText]}>{text}</Text> : text}
      <View style={isSplit ? styles.halves : styles.pills}>
        {buttons.map((label, i) => {
          const isMain = i === buttons.length - 1
          return (
            <Tap
              key={label}
              onPress={() => onDone(i)}
              style={isSplit ? [styles.half, i > 0 && styles.secondHalf] : [styles.pill, isMain && styles.main]}
            >
              <Text
                style={[
                  styles.label,
                  isSplit ? (isMain ? styles.splitMain : styles.splitLabel) : isMain && styles.mainLabel,
                ]}
              >
                {label}
              </Text>
            </Tap>
          )
        })}
      </View>
    </View>
  )
}

const hairline = getSmallDP(0.5)
const styles = StyleSheet.create({
  card: { width: getW(300), backgroundColor: colors.white },
  pillCard: { borderRadius: getW(20), padding: getW(15), alignItems: 'center' },
  splitCard: { borderRadius: getW(4), overflow: 'hidden' },
  title: { fontSize: getF(18), color: colors.text, textAlign: 'center', marginBottom: getW(10), marginTop: getW(10) },
  text: { fontSize: getF(15), color: colors.black, textAlign: 'center', lineHeight: getF(30), marginTop: getW(10) },
  splitText: {
    fontWeight: 'bold',
    color: colors.text,
    marginTop: getW(30),
    marginBottom: getW(30),
    paddingHorizontal: getW(15),
  },
  pills: { flexDirection: 'row', justifyContent: 'center', gap: getW(15), width: getW(275), marginTop: getW(30) },
  pill: {
    width: getW(130),
    height: getW(44),
    borderRadius: getW(22),
    borderWidth: 1,
    borderColor: colors.line,
    alignItems: 'center',
    justifyContent: 'center',
  },
  main: { backgroundColor: colors.main, borderColor: colors.main },
  halves: { flexDirection: 'row', height: getW(60), borderTopWidth: hairline, borderTopColor: colors.line },
  half: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  secondHalf: { borderLeftWidth: hairline, borderLeftColor: colors.line },
  label: { fontSize: getF(16), color: colors.text },
  mainLabel: { color: colors.white },
  splitLabel: { color: colors.soft },
  splitMain: { color: colors.main },
})
