import { createRef, type ReactNode } from 'react'
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { pickPeople } from '../../core/host/pick'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText } from '../../core/text/formats'
import type { Named } from '../../core/types'
import { BasePage } from '../page/BasePage'
import { DateTimePickerSheet } from '../pickers/datePickers'
import { Tap } from '../Tap'
import { UserAvatar } from '../UserAvatar'
import { Layer } from './Layer'

const { getW, getF, getH, statusBarHeight, addIpxBottomHeight } = screenMetrics
const width = getW(300)

export interface FilterPanelProps {
  /** The panel closed without a change. */
  cancle(): void
  /** The filter has been stored or reset. */
  callback(): void
}

/** The fields that every filter has. */
export interface FilterDraft {
  startDate: string
  endDate: string
  userList: Named[]
  /** -1 nothing chosen, 0 everybody, 1 the people of `userList`. */
  userType: number
}

interface FilterRowProps {
  text: string
  icon: ImageSourcePropType
  count?: number | null
  isSelected: boolean
  hasArrow?: boolean
  onPress(): void
}

/** One choice of a `FilterPanel`. */
export function FilterRow({ text, icon, count, isSelected, hasArrow, onPress }: FilterRowProps) {
  const tint = isSelected && styles.chosenText
  const tintColor = isSelected ? colors.main : colors.text
  return (
    <Tap style={[styles.row, isSelected && styles.chosen]} aria-selected={isSelected} onPress={onPress}>
      <Image source={icon} style={styles.icon} tintColor={tintColor} resizeMode="contain" />
      <Text style={[styles.rowText, tint]}>{text}</Text>
      <Text style={[styles.count, tint]}>{count}</Text>
      {hasArrow && (
        <Image source={images.rightjt()} style={styles.arrow} tintColor={isSelected ? colors.main : undefined} />
      )}
    </Tap>
  )
}

interface FilterSectionProps {
  title: string
  /** Draws a line below the section. */
  hasLine?: boolean
  children: ReactNode
}

/** A heading of a `FilterPanel` with its choices. */
export const FilterSection = ({ title, hasLine, children }: FilterSectionProps) => (
  <View role="group" style={hasLine && styles.line}>
    <Text role="heading" style={styles.section}>
      {title}
    </Text>
    {children}
  </View>
)

/**
 * The side panel "高级筛选". Its state is a draft of the filter, which is forgotten unless "提交" stores it:
 *
 *     class OrderFilterPanel extends FilterPanel<FilterDraft> {
 *       override state = { ...orderFilter }
 *       store(draft: FilterDraft) { Object.assign(orderFilter, draft) }
 *       reset() { Object.assign(orderFilter, noFilter) }
 *       renderSections() { return <FilterSection title="日期时间">{this.renderDates(calendarIcon)}</FilterSection> }
 *     }
 */
export abstract class FilterPanel<F extends FilterDraft> extends BasePage<never, F, FilterPanelProps> {
  /** The duration of the slide-in in milliseconds, and whether it slides out again. */
  protected motion = { ms: 300, slideOut: true }
  protected closeIcon = images.message_close_icon
  private layer = createRef<Layer>()

  abstract store(draft: F): void
  abstract reset(): void
  abstract renderSections(): ReactNode

  /** Only the first press counts while the panel slides out. */
  hideRightView(write: () => void) {
    this.layer.current?.slideAway(() => {
      write()
      this.props.callback()
    })
  }

  resetData = () => this.hideRightView(() => this.reset())

  postData = () => {
    const draft = this.state
    this.hideRightView(() => this.store(draft))
  }

  private change(fields: Partial<FilterDraft>) {
    this.setState(draft => ({ ...draft, ...fields }))
  }

  private pickUsers = () => {
    this.change({ userType: 1 })
    pickPeople(this, {}, userList => this.change({ userList }))
  }

  private pickDates = () =>
    this.open(close => (
      <DateTimePickerSheet
        mutil
        mode="YYYY-MM-DD"
        timeFormat="YYYY年MM月DD日"
        cancle={close}
        callback={(startDate, endDate) => {
          this.change({ startDate, endDate })
          close()
        }}
      />
    ))

  deleteUser(index: number) {
    this.setState(draft => ({ ...draft, userList: draft.userList.filter((_user, i) => i !== index) }))
  }

  userListView(): ReactNode {
    const { userList } = this.state
    if (!userList.length) return null
    return (
      <View style={styles.chips}>
        {userList.map(({ id, name }, i) => (
          <Tap
            key={`${id}.${i}`}
            label={`移除${name ?? ''}`}
            style={styles.chip}
            shifts
            onPress={() => this.deleteUser(i)}
          >
            <UserAvatar userName={name} size={24} />
            <Text style={styles.name} numberOfLines={1}>
              {name}
            </Text>
            <Image source={this.closeIcon()} style={styles.cross} />
          </Tap>
        ))}
      </View>
    )
  }

  /** The rows "全部" and "指定", and the picked people. */
  protected renderPeople(allIcon: ImageSourcePropType, pickIcon: ImageSourcePropType) {
    const { userType, userList } = this.state
    const selectAll = () => this.change({ userType: 0, userList: [] })
    return (
      <>
        <FilterRow text="全部" icon={allIcon} isSelected={userType === 0} onPress={selectAll} />
        <FilterRow
          text="指定"
          icon={pickIcon}
          count={userList.length}
          isSelected={userType === 1}
          hasArrow
          onPress={this.pickUsers}
        />
        {this.userListView()}
      </>
    )
  }

  /** The field for a range of days. */
  protected renderDates(icon: ImageSourcePropType) {
    const { startDate, endDate } = this.state
    const isSet = !!startDate && !!endDate
    const days = [startDate, endDate].map(dayText).join(' 至 ')
    return (
      <View style={styles.dates}>
        <Tap style={styles.days} onPress={this.pickDates}>
          <Image source={icon} style={styles.icon} tintColor={colors.text} />
          <Text style={[styles.rowText, !isSet && styles.placeholder]}>{isSet ? days : '请选择'}</Text>
          {!isSet && <Image source={images.rightjt()} style={styles.arrow} />}
        </Tap>
        {isSet && (
          <Tap label="清除日期" style={styles.clear} onPress={() => this.change({ startDate: '', endDate: '' })}>
            <Image source={this.closeIcon()} style={styles.cross} />
          </Tap>
        )}
      </View>
    )
  }

  override render() {
    const { cancle } = this.props
    return (
      <Layer
        ref={this.layer}
        edge="right"
        dim={0.5}
        size={width}
        modal
        {...this.motion}
        onAway={cancle}
        onBack={cancle}
      >
        <View style={styles.panel}>
          <View style={styles.head}>
            <Text style={styles.heading}>高级筛选</Text>
            <Tap style={styles.button} onPress={this.resetData}>
              <Text style={styles.buttonText}>重置</Text>
            </Tap>
            <Tap style={[styles.button, styles.filled]} onPress={this.postData}>
              <Text style={[styles.buttonText, styles.filledText]}>提交</Text>
            </Tap>
          </View>
          <ScrollView contentContainerStyle={styles.content}>{this.renderSections()}</ScrollView>
          {this.loadingView()}
        </View>
        {this.layers()}
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  panel: {
    width,
    height: '100%',
    paddingTop: statusBarHeight,
    borderTopLeftRadius: getW(10),
    borderBottomLeftRadius: getW(10),
    backgroundColor: colors.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: getW(10), height: getH(52), paddingHorizontal: getW(15) },
  heading: { flex: 1, fontSize: getF(17), fontWeight: 'bold', color: colors.title },
  button: {
    height: 30,
    paddingHorizontal: getW(14),
    borderRadius: 15,
    borderWidth: 1,
    borderColor: colors.main,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: getF(13), color: colors.main },
  filled: { backgroundColor: colors.main },
  filledText: { color: colors.white },
  content: { paddingHorizontal: getW(15), paddingBottom: getW(40) + addIpxBottomHeight() },
  section: { marginTop: getW(16), marginBottom: getW(8), fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(44),
    marginBottom: getW(4),
    paddingHorizontal: getW(12),
    borderRadius: getW(8),
  },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.line },
  chosen: { backgroundColor: '#F1F7FF' },
  icon: { width: getW(18), height: getW(18), marginRight: getW(10) },
  rowText: { flex: 1, fontSize: getF(14), color: colors.text },
  chosenText: { color: colors.main },
  count: { fontSize: getF(13), color: colors.text },
  arrow: { width: getW(6), height: getW(11), marginLeft: getW(8) },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(8), marginVertical: getW(6) },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    height: 30,
    paddingLeft: getW(3),
    paddingRight: getW(8),
    borderRadius: getW(15),
    backgroundColor: '#F3F6F9',
  },
  name: { flexShrink: 1, marginHorizontal: getW(6), fontSize: getF(13), color: colors.text },
  cross: { width: getW(12), height: getW(12) },
  dates: { flexDirection: 'row', height: getW(44), borderRadius: getW(8), backgroundColor: '#F3F6F9' },
  days: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: getW(12) },
  placeholder: { color: colors.faint },
  clear: { width: getW(36), height: getW(44), alignItems: 'center', justifyContent: 'center' },
})
