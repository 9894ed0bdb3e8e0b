import { Component } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { Gradient } from '../../../device/views/Gradient'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { withToken } from '../../core/session/ownHosts'
import { lgBgColor } from '../../core/text/statuses'
import type { WorkbenchFunction } from './functions'
import { Spot } from './Spot'

const { getW, getF, swidth } = screenMetrics

interface FunctionIconProps {
  item: WorkbenchFunction
  size: number
  tint?: string
}

/** A function's icon on a coloured square. Until it has loaded, an image of the app is shown. */
export class FunctionIcon extends Component<FunctionIconProps, { isLoaded: boolean }> {
  override state = { isLoaded: false }

  override render() {
    const { item, size, tint = colors.white } = this.props
    const path = item.icon?.path
    const picture = { width: getW(size * 0.48), height: getW(size * 0.48) }
    return (
      <Gradient
        colors={lgBgColor(item.powerName)}
        towards="to bottom"
        style={[styles.square, { width: getW(size), height: getW(size), borderRadius: getW(size * 0.3) }]}
      >
        {!this.state.isLoaded && <Image source={images.work_week_icon()} tintColor={tint} style={picture} />}
        {!!path && (
          <Image
            source={{ uri: withToken(path) }}
            resizeMode="stretch"
            tintColor={tint}
            style={[picture, !this.state.isLoaded && styles.waiting]}
            onLoad={() => this.setState({ isLoaded: true })}
          />
        )}
      </Gradient>
    )
  }
}

interface FunctionGridProps {
  items: WorkbenchFunction[]
  /** The width of a row of four. */
  width?: number
  size?: number
  tint?: string
  /** Absent in previews. */
  onPress?(item: WorkbenchFunction): void
}

/** Functions with their names, four to a row. */
export const FunctionGrid = ({ items, width = swidth, size = 48, tint, onPress }: FunctionGridProps) => (
  <View style={styles.grid}>
    {items.map((item, i) => (
      <Spot
        key={`${item.id}.${i}`}
        style={[styles.cell, { width: Math.floor(width / 4), height: getW(size < 40 ? size + 28 : size + 42) }]}
        onPress={onPress && (() => onPress(item))}
      >
        <FunctionIcon item={item} size={size} tint={tint} />
        <Text numberOfLines={1} style={[styles.name, size < 40 && styles.smallName]}>
          {item.moduleName}
        </Text>
      </Spot>
    ))}
  </View>
)

const styles = StyleSheet.create({
  square: { alignItems: 'center', justifyContent: 'center' },
  waiting: { position: 'absolute', opacity: 0 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { alignItems: 'center', justifyContent: 'center' },
  name: { marginTop: getW(7), paddingHorizontal: getW(3), fontSize: getF(12), fontWeight: 'bold', color: colors.text },
  smallName: { marginTop: getW(4), fontSize: getF(10) },
})
