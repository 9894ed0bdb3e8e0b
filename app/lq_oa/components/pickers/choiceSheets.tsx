import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { organizationSizes } from '../../core/text/formats'
import { DropPanel, PanelButtons } from '../dialogs/DropPanel'
import { Layer } from '../dialogs/Layer'
import { withErrorBoundary } from '../page/withErrorBoundary'
import { Tap } from '../Tap'
import { ChoiceList, type ChoiceLook, ChoiceRow } from './ChoiceList'

/**
 * Sheets and menus to choose from a list. The owner removes one in its callbacks:
 * `<SelectOptionSheet dataList={options} callback={this.choose} cancle={close} />`.
 */

const { getW, getF, getSmallDP, addIpxBottomHeight } = screenMetrics

export interface SelectOption {
  _selectValue: string
  /** Stands right after the text, such as a leave balance. */
  _typeRemark?: string | null
}

/** White cards at the lower edge: the list, and one button. */
const Cards = ({ onAway, children }: { onAway(): void; children: ReactNode }) => (
  <Layer edge="bottom" dim={0.2} ms={200} size={getW(200)} modal onAway={onAway} onBack={onAway}>
    <View style={[styles.cards, { maxHeight: screenMetrics.sheight * 0.8 }]}>{children}</View>
  </Layer>
)

interface SelectOptionSheetProps<O> {
  dataList: O[]
  callback?(option: O): void
  cancle?(): void
}

/** One of several options, by one press. */
export const SelectOptionSheet = <O extends SelectOption>({
  dataList,
  callback,
  cancle,
}: SelectOptionSheetProps<O>) => (
  <Cards onAway={() => cancle?.()}>
    <ChoiceList
      style={styles.optionCard}
      items={dataList}
      renderRow={({ _selectValue, _typeRemark }, _isChosen, onPress) => (
        <ChoiceRow text={_selectValue + (_typeRemark ?? '')} look={optionLook} onPress={onPress} />
      )}
      onDone={([option]) => callback?.(option)}
    />
    <Tap style={styles.cardButton} onPress={() => cancle?.()}>
      <Text style={styles.cancel}>取消</Text>
    </Tap>
  </Cards>
)

/** The options of a field that the service defines: one per line. */
export const optionLines = (text?: string) => (text ?? '').split('\n').filter(line => line)

interface MultiSelectOptionSheetProps {
  dataDic?: { controlValue?: { optionSetStr?: string } | null }
  callback?(texts: string[]): void
  cancle?(): void
}

/** Several options, handed over in the order in which they were ticked. */
export const MultiSelectOptionSheet = ({ dataDic, callback, cancle }: MultiSelectOptionSheetProps) => (
  <Cards onAway={() => cancle?.()}>
    <ChoiceList
      style={styles.card}
      items={optionLines(dataDic?.controlValue?.optionSetStr)}
      renderRow={(text, isChosen, onPress) => (
        <ChoiceRow text={text} look={tickLook} isChosen={isChosen} onPress={onPress} />
      )}
      many
      buttons={done => (
        <Tap style={styles.cardButton} onPress={done}>
          <Text style={styles.sure}>确定</Text>
        </Tap>
      )}
      onDone={texts => callback?.(texts)}
    />
  </Cards>
)

interface Entry {
  id: string | number
  name: string
}

interface SelectListRadioRowProps<E> {
  itemDic: E
  selectItem?: E
  callback?(item: E): void
}

export const SelectListRadioRow = <E extends Entry>({ itemDic, selectItem, callback }: SelectListRadioRowProps<E>) => (
  <ChoiceRow
    text={itemDic.name}
    look={radioLook}
    isChosen={itemDic.id === selectItem?.id}
    onPress={() => callback?.(itemDic)}
  />
)

interface SelectListSheetProps<E> {
  dataList: E[]
  selectItem: E
  /** Called without an entry when nothing was chosen. */
  callback?(item?: E): void
}

/** The choice under a filter bar: it drops over the list below and starts from the present filter. */
export function SelectListSheet<E extends Entry>({ dataList, selectItem, callback }: SelectListSheetProps<E>) {
  const away = () => callback?.()
  return (
    <DropPanel onAway={away}>
      <ChoiceList
        style={styles.radioList}
        items={dataList}
        same={(a, b) => a.id === b.id}
        chosen={[selectItem]}
        renderRow={(item, isChosen, onPress) => (
          <SelectListRadioRow itemDic={item} selectItem={isChosen ? item : undefined} callback={onPress} />
        )}
        buttons={done => <PanelButtons onAway={away} onSure={done} />}
        onDone={([item]) => callback?.(item)}
      />
    </DropPanel>
  )
}

interface TypeDropdownListProps<I> {
  dataListType: { id: I; typeName: string }[]
  /** The type that carries a tick. */
  chosen?: I
  callback?(id: I): void
  cancle?(): void
}

/** A menu of types that slides down over the page. */
export const TypeDropdownList = withErrorBoundary(
  ({ dataListType, chosen, callback, cancle }: TypeDropdownListProps<string | number>) => (
    <Layer edge="top" dim={0.2} ms={200} onAway={() => cancle?.()} onBack={() => cancle?.()}>
      <View style={styles.menu}>
        <ChoiceList
          items={dataListType}
          renderRow={({ id, typeName }, _isChosen, onPress) => (
            <ChoiceRow
              text={typeName}
              look={menuLook}
              isChosen={chosen !== undefined && id === chosen}
              onPress={onPress}
            />
          )}
          onDone={([type]) => callback?.(type.id)}
        />
      </View>
    </Layer>
  ),
)

export interface IndexPickerProps {
  selectIndex?: number
  close?(): void
  callback?(index: number): void
}

interface IndexPickerOptions extends IndexPickerProps {
  title: string
  items: string[]
  /** The phone's back button; without it the press does nothing. */
  onBack?(): void
}

/** A sheet over half the screen that returns an index in `items`, or `selectIndex` if none of them is marked. */
export const IndexPicker = ({ title, items, selectIndex = 0, close, callback, onBack }: IndexPickerOptions) => (
  <Layer edge="bottom" dim={0.5} modal onAway={() => close?.()} onBack={onBack}>
    <View style={[styles.half, { height: screenMetrics.sheight / 2 }]}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        <Tap label="关闭" style={styles.close} onPress={() => close?.()}>
          <Image source={images.kqgb()} style={styles.cross} />
        </Tap>
      </View>
      <ChoiceList
        items={items}
        chosen={[items[selectIndex]]}
        renderRow={(text, isChosen, onPress) => (
          <ChoiceRow text={text} look={sizeLook} isChosen={isChosen} onPress={onPress} />
        )}
        buttons={done => (
          <Tap style={styles.bigButton} onPress={done}>
            <Text style={styles.bigButtonText}>确定</Text>
          </Tap>
        )}
        onDone={([item]) => callback?.(item ? items.indexOf(item) : selectIndex)}
      />
    </View>
  </Layer>
)

/** How many people an organisation has, as the index in the list of sizes. */
export const OrganizationSizePicker = (props: IndexPickerProps) => (
  <IndexPicker title="组织规模" items={organizationSizes} {...props} />
)

const hairline = getSmallDP(0.5)
const optionRow = { minHeight: getW(55), paddingHorizontal: getW(20), paddingVertical: getW(6) }
const optionText = { fontSize: getF(16), color: colors.main }

const optionLook: ChoiceLook = { row: optionRow, text: { ...optionText, textAlign: 'center' } }
const tickLook: ChoiceLook = {
  row: optionRow,
  text: optionText,
  mark: isChosen => (isChosen ? images.remindway_select() : images.remindway_disselect()),
  markSize: { width: getW(13), height: getW(13), marginLeft: getW(10) },
}
const radioLook: ChoiceLook = {
  row: { minHeight: getW(40) },
  text: { fontSize: getF(13), fontWeight: 'bold', color: colors.text },
  chosenText: { color: '#1783F2' },
  mark: isChosen => isChosen && images.duigou(),
  markSize: { width: getW(15), height: getW(10) },
}
const menuLook: ChoiceLook = {
  row: {
    minHeight: getW(50),
    marginBottom: 1,
    paddingLeft: getW(12),
    paddingRight: getW(8),
    borderBottomWidth: hairline,
    borderBottomColor: '#ededed',
  },
  text: { fontSize: getF(12), color: colors.text },
  mark: isChosen => isChosen && images.notice_attentionchoose_icon(),
  markSize: { width: getW(15), height: getW(10), marginRight: getW(8) },
}
const sizeLook: ChoiceLook = {
  row: { minHeight: getW(42), paddingHorizontal: getW(16) },
  text: { fontSize: getF(14), color: colors.text },
  mark: isChosen => isChosen && images.ic_check(),
  markSize: { width: getW(16), height: getW(16) },
}

const card = { flexGrow: 0, borderRadius: getW(6), backgroundColor: colors.white }
const styles = StyleSheet.create({
  cards: { gap: getW(15), paddingHorizontal: getW(15), paddingBottom: getW(20) + addIpxBottomHeight() },
  card,
  optionCard: { ...card, maxHeight: getW(400) },
  cardButton: { ...card, height: getW(55), alignItems: 'center', justifyContent: 'center' },
  cancel: { fontSize: getF(16), color: colors.soft },
  sure: { fontSize: getF(16), color: colors.main },

  radioList: { paddingHorizontal: getW(12) },

  menu: {
    flexShrink: 1,
    paddingBottom: getW(10) + addIpxBottomHeight(),
    borderBottomLeftRadius: 10,
    borderBottomRightRadius: 10,
    backgroundColor: colors.white,
  },

  half: { paddingBottom: addIpxBottomHeight(), backgroundColor: colors.white },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(50),
    paddingLeft: getW(16),
    borderBottomWidth: hairline,
    borderBottomColor: '#e8e8e8',
  },
  title: { flex: 1, fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  close: { width: getW(44), height: getW(44), alignItems: 'center', justifyContent: 'center' },
  cross: { width: getW(11), height: getW(11) },
  bigButton: {
    height: getW(44),
    margin: getW(12),
    borderRadius: getW(5),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  bigButtonText: { fontSize: getF(15), color: colors.white },
})
