import { Image, StyleSheet, Text, View } from 'react-native'
import { SearchBox } from '../../../components/list/SearchBox'
import { Tap, type TapProps } from '../../../components/Tap'
import { colors } from '../../../core/colors'
import { images } from '../../../core/images'
import { screenMetrics } from '../../../core/screenMetrics'
import { CheckIcon } from './DocumentRow'
import { type Sort, sortKeys } from './sorting'

const { getW, getF, getSmallDP } = screenMetrics

export const SearchBar = ({ onFind, onFolders }: { onFind(keyWord: string): void; onFolders(): void }) => (
  <View style={styles.search}>
    <View style={styles.fill}>
      <SearchBox onFind={onFind} />
    </View>
    <Tap style={[styles.button, styles.folders]} onPress={onFolders}>
      <Image source={images.mlmenu()} style={styles.icon} />
      <Text style={styles.text}>目录</Text>
    </Tap>
  </View>
)

interface SortBarProps {
  sort?: Sort
  onSort(key: number): void
  /** Offers "选择". */
  onSelect?(): void
}

export const SortBar = ({ sort, onSort, onSelect }: SortBarProps) => (
  <View style={styles.bar}>
    {sortKeys.map((name, key) => {
      const isDown = sort?.orderByType === key ? sort.sortOrder : undefined
      return (
        <Tap key={name} style={styles.button} onPress={() => onSort(key)}>
          <Text style={[styles.text, isDown !== undefined && styles.active]}>{name}</Text>
          <View>
            <Image source={isDown === false ? images.selectup() : images.unselectup()} style={styles.arrow} />
            <Image source={isDown ? images.selectdown() : images.unselectdown()} style={styles.arrow} />
          </View>
        </Tap>
      )
    })}
    {onSelect && <CheckButton text="选择" isTicked={false} shifts onPress={onSelect} />}
  </View>
)

interface SelectionBarProps {
  isAll: boolean
  onToggleAll(): void
  onCancel(): void
}

/** Takes the sort bar's place while several documents are being selected. */
export const SelectionBar = ({ isAll, onToggleAll, onCancel }: SelectionBarProps) => (
  <View style={styles.bar}>
    <Tap style={styles.button} shifts onPress={onCancel}>
      <Text style={styles.text}>取消选择</Text>
    </Tap>
    <CheckButton text="全选" isTicked={isAll} onPress={onToggleAll} />
  </View>
)

interface CheckButtonProps extends Pick<TapProps, 'shifts'> {
  text: string
  isTicked: boolean
  onPress(): void
}

const CheckButton = ({ text, isTicked, ...press }: CheckButtonProps) => (
  <Tap role="checkbox" aria-checked={isTicked} style={[styles.button, styles.right]} {...press}>
    <CheckIcon isTicked={isTicked} />
    <Text style={[styles.text, isTicked && styles.active]}>{text}</Text>
  </Tap>
)

const row = { flexDirection: 'row', alignItems: 'center' } as const
const styles = StyleSheet.create({
  search: { ...row, backgroundColor: colors.white },
  fill: { flex: 1 },
  folders: { paddingLeft: 0 },
  icon: { width: getW(18), height: getW(18) },
  bar: { ...row, borderBottomWidth: getSmallDP(0.5), borderBottomColor: colors.line, backgroundColor: colors.white },
  button: { ...row, gap: getW(4), height: getW(40), paddingHorizontal: getW(12) },
  right: { marginLeft: 'auto' },
  text: { fontSize: getF(13), color: colors.soft },
  active: { color: colors.main },
  arrow: { width: getW(8), height: getW(5), marginVertical: 1 },
})
