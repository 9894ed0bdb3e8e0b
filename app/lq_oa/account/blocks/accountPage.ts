import { StyleSheet } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

/** Styles that the account's forms share. */
export const accountPage = StyleSheet.create({
  white: { flex: 1, backgroundColor: colors.white },
  grey: { flex: 1, backgroundColor: colors.field },
  title: {
    marginTop: getW(24),
    marginHorizontal: getW(30),
    fontSize: getF(24),
    fontWeight: 'bold',
    color: colors.text,
  },
  button: { marginVertical: getW(36), marginHorizontal: getW(30) },
})

/** Props for a `ScrollView` with inputs: they stay visible above the keyboard, and buttons work while it is open. */
export const aboveKeyboard = { keyboardShouldPersistTaps: 'handled', automaticallyAdjustKeyboardInsets: true } as const
