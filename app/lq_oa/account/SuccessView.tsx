/*
 * Lays out a picture, a line of text and the caller's buttons in one column, as the common body of
 * success pages. It holds no state and decides nothing about where the buttons lead.
 */
import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { colors } from '../core/colors'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'
import { accountPage } from './accountPage'

const { getW, getF } = screenMetrics

/** Says that something big is done; the buttons that lead on stand below. */
export const SuccessView = ({ text, children }: { text: string; children: ReactNode }) => (
  <View style={accountPage.white}>
    <Image source={images.registsuccess()} style={styles.picture} resizeMode="contain" />
    <Text style={styles.text}>{text}</Text>
    <View style={styles.buttons}>{children}</View>
  </View>
)

/**
 * `gap` sets the distance between the buttons, so the children need no margins of their own.
 */
const styles = StyleSheet.create({
  picture: { alignSelf: 'center', width: getW(120), height: getW(120), marginTop: getW(80) },
  text: { marginTop: getW(24), textAlign: 'center', fontSize: getF(18), fontWeight: 'bold', color: colors.text },
  buttons: { gap: getW(16), marginTop: getW(50), marginHorizontal: getW(50) },
})
