import { createRef } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { PagedList } from '../../components/list/PagedList'
import { BasePage } from '../../components/page/BasePage'
import { TypeDropdownList } from '../../components/pickers/choiceSheets'
import { Tap } from '../../components/Tap'
import { ask, given } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'

const { getW, getF, getSmallDP } = screenMetrics

export interface NoticeRecord {
  noticeId: string
  noticeTitle?: string
  isTop?: unknown
  reviseTime?: string
  reviserName?: string
  categoryName?: string
  /** HTML. */
  content?: string
  attachFiles?: { fileName: string; extName: string; filePath: string; size?: number }[]
}

interface NoticeCategory {
  id: string
  categoryName: string
}

interface MenuProps {
  categories: NoticeCategory[]
  chosen?: NoticeCategory
  choose(category: NoticeCategory): void
  cancel(): void
}

const NoticeCategoryMenu = ({ categories, chosen, choose, cancel }: MenuProps) => (
  <TypeDropdownList
    dataListType={categories.map(({ id, categoryName }) => ({ id, typeName: categoryName }))}
    chosen={chosen?.id}
    callback={id => {
      const category = categories.find(one => one.id === id)
      if (category) choose(category)
    }}
    cancle={cancel}
  />
)

/** The company's notices, all or those of one category. Only a pull-down shows all again. */
export default class NoticePage extends BasePage<never, { category?: NoticeCategory; hasTip: boolean }> {
  override state: { category?: NoticeCategory; hasTip: boolean } = { hasTip: false }
  private list = createRef<PagedList<NoticeRecord>>()
  private categories: NoticeCategory[] = []
  /** The category of the next load. */
  private wanted?: NoticeCategory
  private closeMenu?: () => void

  override componentDidMount() {
    super.componentDidMount()
    this.on('change_company', () => {
      this.loadCategories()
      this.list.current?.reload()
    })
    this.loadCategories()
  }

  /** The menu has closed: the next press on "筛选" opens it again. */
  override paramsChanged() {
    this.closeMenu?.()
  }

  /** Runs at a retry, too, which requests the category that failed to load. */
  override reload() {
    this.wanted ??= this.state.category
    // Their request failed as well.
    if (!this.categories.length) this.loadCategories()
    this.list.current?.reload()
  }

  /** After a failure the menu keeps its categories. */
  private loadCategories = () =>
    ask<NoticeCategory[]>(this, {
      url: 'KNoticeCategoryNamePath',
      body: null,
      overlay: false,
      quiet: true,
      onSuccess: categories => {
        this.categories = listIn(categories)
      },
    })

  private refreshed = () => {
    this.setState({ category: this.wanted, hasTip: !!this.wanted })
    this.wanted = undefined
  }

  private toggleMenu = () => {
    if (this.closeMenu) return this.closeMenu()
    const close = this.open(() => (
      <NoticeCategoryMenu
        categories={this.categories}
        chosen={this.state.category}
        cancel={() => this.closeMenu?.()}
        choose={category => {
          this.closeMenu?.()
          this.wanted = category
          this.reload()
        }}
      />
    ))
    this.closeMenu = () => {
      this.closeMenu = undefined
      close()
    }
  }

  override renderHeader() {
    return this.bar('公告', { white: true, button: { text: '筛选', color: colors.text, onPress: this.toggleMenu } })
  }

  private row = ({ noticeId, noticeTitle, isTop, reviseTime, categoryName }: NoticeRecord) => (
    <Tap style={styles.row} onPress={() => push('NoticeDetail', { isFormRn: 1, id: noticeId })}>
      <View style={styles.line}>
        <Text style={styles.title}>{noticeTitle}</Text>
        {!!isTop && <Text style={styles.top}>顶</Text>}
      </View>
      <View style={[styles.line, styles.facts]}>
        <Text style={styles.time}>{reviseTime}</Text>
        <Text style={styles.category} numberOfLines={1}>
          {categoryName}
        </Text>
      </View>
    </Tap>
  )

  override renderContent() {
    const { category, hasTip } = this.state
    return (
      <View style={styles.page}>
        {hasTip && (
          <View style={styles.tip}>
            <Text style={styles.tipText} numberOfLines={1}>{`已选择分类："${category?.categoryName}"`}</Text>
            <Tap label="关闭提示" style={styles.tipClose} onPress={() => this.setState({ hasTip: false })}>
              <Image source={images.notice_categorical_tip()} style={styles.cross} />
            </Tap>
          </View>
        )}
        <PagedList
          ref={this.list}
          page={this}
          url="KNoticeListPath"
          id="noticeId"
          overlay="first"
          drop="replaced"
          onNetworkError="if empty"
          empty={styles.empty}
          query={() => ({ sortOrder: 1, ...given({ categoryId: this.wanted?.id }) })}
          onRefresh={this.refreshed}
          renderRow={this.row}
        />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  tip: { flexDirection: 'row', alignItems: 'center', paddingLeft: getW(12), backgroundColor: '#FFF8F2' },
  tipText: { flex: 1, fontSize: getF(12), color: '#F6913F' },
  tipClose: { width: getW(40), height: getW(36), alignItems: 'center', justifyContent: 'center' },
  cross: { width: getW(14), height: getW(14) },
  row: {
    marginHorizontal: getW(12),
    paddingVertical: getW(14),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
    backgroundColor: colors.white,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: getW(10) },
  title: { flex: 1, fontSize: getF(14), lineHeight: getF(20), color: colors.text },
  top: {
    width: getW(20),
    height: getW(20),
    lineHeight: getF(getW(20)),
    borderRadius: getW(4),
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: getF(11),
    color: colors.white,
    backgroundColor: '#EA3628',
  },
  facts: { marginTop: getW(8) },
  time: { fontSize: getF(12), color: colors.faint },
  category: { maxWidth: getW(100), textAlign: 'right', fontSize: getF(12), color: '#BBBBBB' },
  empty: { flex: 0.7 },
})
