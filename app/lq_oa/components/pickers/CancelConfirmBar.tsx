import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF, getSmallDP } = screenMetrics

/** The two buttons at the lower edge of a panel: `<CancelConfirmBar cancle={close} sure={this.take} />`. */
export const CancelConfirmBar = ({ cancle, sure }: { cancle?(): void; sure?(): void }) => (
  <View style={styles.bar}>
    <Tap style={styles.button} onPress={() => cancle?.()}>
      <Text style={styles.text}>取消</Text>
    </Tap>
    <Tap style={[styles.button, styles.sure]} onPress={() => sure?.()}>
      <Text style={[styles.text, styles.white]}>确定</Text>
    </Tap>
  </View>
)

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: getW(10),
    paddingVertical: getW(16),
    paddingLeft: getW(13),
    paddingRight: getW(12),
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: '#e5e5e5',
    backgroundColor: colors.white,
  },
  button: {
    flex: 1,
    height: getW(49),
    borderRadius: getW(5),
    borderWidth: getSmallDP(0.5),
    borderColor: '#C7C7C7',
    alignItems: 'center',
    justifyContent: 'center',
  },
  sure: { backgroundColor: colors.main },
  text: { fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  white: { color: colors.white },
})
