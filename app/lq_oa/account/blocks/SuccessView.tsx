import type { ReactNode } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import type { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { accountPage } from './accountPage'

const { getW, getF } = screenMetrics

/** Closes a submitted form when the user goes back to it from its success page, so that it isn't submitted again. */
export const passBy = (form: Pick<BasePage, 'on' | 'isOnTop' | 'leave'>) =>
  form.on('currentRouteName', () => form.isOnTop() && form.leave())

/** A success message, with the next steps as buttons below it. */
export const SuccessView = ({ text, children }: { text: string; children: ReactNode }) => (
  <ScrollView style={accountPage.white}>
    <Image source={images.registsuccess()} style={styles.picture} resizeMode="contain" />
    <Text style={styles.text}>{text}</Text>
    <View style={styles.buttons}>{children}</View>
  </ScrollView>
)

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', width: getW(120), height: getW(120), marginTop: getW(80) },
  text: { marginTop: getW(24), textAlign: 'center', fontSize: getF(18), fontWeight: 'bold', color: colors.text },
  buttons: { gap: getW(16), marginVertical: getW(50), marginHorizontal: getW(50) },
})
