import { Image, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import type { QuickAction } from '../../core/types'
import { Spot } from './Spot'

const { getW, getF } = screenMetrics

interface QuickActionTilesProps {
  actions: QuickAction[]
  /** Absent in previews. */
  onPress?(action: QuickAction): void
}

/** The first three quick actions: one in full width, two side by side below it. */
export const QuickActionTiles = ({ actions, onPress }: QuickActionTilesProps) => (
  <View style={styles.tiles}>
    {/* The name is part of the key: a reused tile shows its new name a moment before it opens the new action. */}
    {actions.slice(0, 3).map((action, i) => (
      <Spot
        key={`${i} ${action.name}`}
        style={[styles.tile, !i && styles.first]}
        onPress={onPress && (() => onPress(action))}
      >
        <Image source={images.ic_add_man()} tintColor={colors.main} style={styles.plus} />
        <Text numberOfLines={1} style={styles.name}>
          {action.name}
        </Text>
      </Spot>
    ))}
  </View>
)

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(10) },
  tile: {
    flexGrow: 1,
    flexBasis: '40%',
    height: getW(62),
    borderRadius: getW(10),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#8FB5E3',
    backgroundColor: '#F4F9FF',
    alignItems: 'center',
    justifyContent: 'center',
  },
  first: { flexBasis: '100%' },
  plus: { width: getW(20), height: getW(20) },
  name: { marginTop: getW(4), fontSize: getF(13), color: colors.text },
})
