import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../../components/Tap'
import { colors } from '../../../core/colors'
import { images } from '../../../core/images'
import { screenMetrics } from '../../../core/screenMetrics'
import { imageWithLogin } from '../../../core/session/ownHosts'
import { Toast } from '../../../core/toast'
import { type DocumentListItem, isProtected } from '../records'

const { getW, getF, getSmallDP } = screenMetrics

interface DocumentRowProps {
  row: DocumentListItem
  /** Only the check box responds then. */
  isSelecting: boolean
  isTicked: boolean
  onOpen(row: DocumentListItem): void
  onMenu(row: DocumentListItem): void
  onTick(row: DocumentListItem): void
}

export function DocumentRow({ row, isSelecting, isTicked, onOpen, onMenu, onTick }: DocumentRowProps) {
  const counts = [
    ['浏览数', images.seeicon(), row.readCount],
    ['评论数', images.plicon(), row.commentCount],
  ] as const
  return (
    <View style={styles.row}>
      {isSelecting && <DocumentCheckBox itemDic={row} isTicked={isTicked} callback={onTick} />}
      <Tap disabled={isSelecting} style={[styles.content, isSelecting && styles.beside]} onPress={() => onOpen(row)}>
        <View style={styles.cover}>
          {!!row.cover && <Image source={imageWithLogin(row.cover)} style={styles.image} resizeMethod="resize" />}
          <Text style={styles.fileCount}>{`共${row.fileCount ?? 0}个文件`}</Text>
          {!!row.passwordAllowed && (
            <View style={[StyleSheet.absoluteFill, styles.locked]}>
              <Image source={images.suotou()} style={styles.lock} tintColor={colors.white} aria-label="已加密" />
            </View>
          )}
        </View>
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={2}>
            {row.name}
          </Text>
          <View style={styles.line}>
            <Text style={styles.fact}>{row.creatorName}</Text>
            <View style={styles.divider} />
            <Text style={[styles.fact, styles.shrink]} numberOfLines={1}>
              {row.createTime}
            </Text>
          </View>
          <View style={styles.line}>
            {counts.map(([name, icon, count]) => (
              <View key={name} style={[styles.line, styles.count]}>
                <Image source={icon} style={styles.icon} />
                <Text style={styles.fact}>{count ?? 0}</Text>
              </View>
            ))}
          </View>
        </View>
      </Tap>
      {!!row.isAdmin && (
        <Tap label="更多" disabled={isSelecting} style={styles.menu} onPress={() => onMenu(row)}>
          <Image source={images.ic_moreicon()} style={styles.dots} resizeMode="contain" />
        </Tap>
      )}
    </View>
  )
}

interface DocumentCheckBoxProps {
  itemDic: DocumentListItem
  isTicked: boolean
  callback(item: DocumentListItem): void
}

const DocumentCheckBox = ({ itemDic, isTicked, callback }: DocumentCheckBoxProps) => (
  <Tap
    role="checkbox"
    aria-checked={isTicked}
    label={`勾选${itemDic.name ?? ''}`}
    style={styles.check}
    onPress={() => (isProtected(itemDic) ? Toast.showJs('该加密文档不允许多选操作') : callback(itemDic))}
  >
    <CheckIcon isTicked={isTicked} />
  </Tap>
)

export const CheckIcon = ({ isTicked }: { isTicked: boolean }) => (
  <Image source={isTicked ? images.qxselect() : images.qxunselect()} style={styles.icon} />
)

const middle = { alignItems: 'center', justifyContent: 'center' } as const
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
    backgroundColor: colors.white,
  },
  check: { ...middle, width: getW(35) },
  content: { flex: 1, flexDirection: 'row', gap: getW(10), padding: getW(12) },
  beside: { paddingLeft: 0 },
  cover: { width: getW(112), height: getW(84), borderRadius: getW(6), overflow: 'hidden', backgroundColor: '#EBF3FE' },
  image: { width: getW(112), height: getW(64) },
  fileCount: {
    marginTop: 'auto',
    lineHeight: getF(getW(20)),
    textAlign: 'center',
    fontSize: getF(11),
    color: colors.white,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  locked: { ...middle, backgroundColor: 'rgba(0,0,0,0.5)' },
  lock: { width: getW(26), height: getW(26) },
  texts: { flex: 1, gap: getW(4) },
  name: { flexGrow: 1, fontSize: getF(15), lineHeight: getF(20), fontWeight: 'bold', color: colors.text },
  line: { flexDirection: 'row', alignItems: 'center', gap: getW(5) },
  count: { marginRight: getW(10) },
  fact: { fontSize: getF(12), color: colors.faint },
  shrink: { flexShrink: 1 },
  divider: { width: 1, height: getW(10), backgroundColor: '#ddd' },
  icon: { width: getW(15), height: getW(15) },
  menu: { ...middle, position: 'absolute', right: 0, bottom: 0, width: getW(48), height: getW(40) },
  dots: { width: getW(20), height: getW(20) },
})
