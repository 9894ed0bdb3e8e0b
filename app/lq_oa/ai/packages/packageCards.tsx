import { Image, StyleSheet, Text, View } from 'react-native'
import { Tag } from '../../components/Tag'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText } from '../../core/text/formats'
import { amountText, type Privilege, type UsagePackage } from './records'

const { getW, getF } = screenMetrics

interface PackageCardProps {
  itemDic: UsagePackage
  isSelected: boolean
  onPress(): void
}

export const PackageCard = ({ itemDic, isSelected, onPress }: PackageCardProps) => (
  <Tap
    role="radio"
    aria-checked={isSelected}
    style={[styles.cell, styles.card, isSelected && styles.selected]}
    onPress={onPress}
  >
    <Tag text={itemDic.packageName} color={colors.white} background={colors.main} style={styles.tag} />
    <Text style={styles.duration}>{asText(itemDic.effectiveDuration) + asText(itemDic.unitJson?.name)}</Text>
    <Text style={styles.price}>{`￥${asText(itemDic.price)}`}</Text>
  </Tap>
)

const imageStr = (contentType?: number) =>
  (contentType === 1 ? images.bj2 : contentType === 2 ? images.bj3 : images.bj1)()

export const PrivilegeCell = ({ privilege }: { privilege: Privilege }) => (
  <View style={styles.cell}>
    <Image source={imageStr(privilege.contentType)} style={styles.icon} />
    <Text style={styles.label}>{privilege.contentTypeJson?.name}</Text>
    <Text style={styles.amount}>{amountText(privilege.number, privilege)}</Text>
  </View>
)

const styles = StyleSheet.create({
  cell: { width: getW(107), alignItems: 'center', justifyContent: 'center', gap: getW(4) },
  card: {
    height: getW(112),
    paddingTop: getW(14),
    borderWidth: 1,
    borderColor: '#E8EBED',
    borderRadius: getW(8),
    overflow: 'hidden',
  },
  selected: { borderColor: '#3492F4', backgroundColor: '#F9FCFF' },
  tag: { position: 'absolute', top: 0, left: 0, borderRadius: 0, borderBottomRightRadius: getW(8) },
  duration: { fontSize: getF(14), color: colors.text },
  price: { fontSize: getF(22), fontWeight: 'bold', color: colors.main },
  icon: { width: getW(40), height: getW(40) },
  label: { fontSize: getF(13), color: colors.text },
  amount: { fontSize: getF(12), color: colors.faint },
})
