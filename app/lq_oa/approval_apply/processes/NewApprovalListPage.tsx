import { createRef } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  View,
} from 'react-native'
import { SearchBox } from '../../components/list/SearchBox'
import { BasePage } from '../../components/page/BasePage'
import { EmptyView } from '../../components/page/EmptyView'
import { ScrollTabBar } from '../../components/page/ScrollTabBar'
import { approvalServices } from '../../core/api/approvalServices'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { IconLink, SectionTitle } from '../form/sections'
import { type ApprovalProcess, type ApprovalProcessGroup, processGroups } from '../shared/processes'
import { CommonProcessEditDialog } from './CommonProcessEditDialog'
import { commonProcesses, ProcessGrid } from './processCards'

const { getW, addIpxBottomHeight } = screenMetrics

const stripHeight = getW(50)
/** A scroll has ended when no event follows for this long. Only a fling on a phone reports its end. */
const restMs = 120
const jumpMs = 500

interface State {
  /** None before they have loaded. */
  dataList?: ApprovalProcessGroup[]
  commentList: ApprovalProcess[]
  /** Part of the `key`s: each loaded list remounts the tab strip and the sections, so that they are measured again. */
  version: number
  showFlowTabView: boolean
}

/** "发起审批": the user's common processes, and all of the company's by type. */
export default class NewApprovalListPage extends BasePage<'NewApprovalListPage', State> {
  override state: State = { commentList: [], version: 0, showFlowTabView: false }
  private searchStr = ''
  private scroller = createRef<ScrollViewInstance>()
  private scrollTabViewY = Number.POSITIVE_INFINITY
  /** For each group, the scroll offset at which its title stands right below the floating strip. */
  private offsets: number[] = []
  private isJumping = false
  /** The group whose tab was pressed, until the user scrolls back up. */
  private pressed = 0
  private scrollY = 0
  /** The group whose tab both strips select. The floating one can mount after it was chosen. */
  private selected = 0
  private cancelTabUpdate?: () => void

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
    approvalServices.ListByCurrentUser()
  }

  override reload() {
    ask(this, {
      ...commonProcesses(({ list }) => this.setState(({ version }) => ({ commentList: list, version: version + 1 }))),
      onSettled: () => this.loadGroups(this.searchStr),
    })
  }

  /** A failed request is reported only after a search, or if the page would be empty. */
  private loadGroups(keyWord: string, toast?: '网络异常') {
    this.hideNetWorkError()
    ask(this, {
      ...processGroups(keyWord, dataList => {
        this.offsets = []
        this.pressed = 0
        this.selected = 0
        this.setState(({ version }) => ({ dataList, version: version + 1 }))
      }),
      overlay: 'white',
      onNetworkError: this.state.dataList || this.state.commentList.length ? toast : 'view',
    })
  }

  private selectTabLater(ms: number, index: number) {
    this.selected = index
    this.cancelTabUpdate?.()
    this.cancelTabUpdate = this.later(ms, () => {
      this.isJumping = false
      emit('refresh_tab_selected', index)
    })
  }

  private onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
    const showFlowTabView = contentOffset.y > 0 && contentOffset.y >= this.scrollTabViewY
    if (showFlowTabView !== this.state.showFlowTabView) this.setState({ showFlowTabView })
    const isBack = contentOffset.y < this.scrollY
    this.scrollY = contentOffset.y
    if (this.isJumping) return
    if (isBack) this.pressed = 0
    const current = this.offsets.reduce((last, y, i) => (y <= Math.ceil(contentOffset.y) ? i : last), 0)
    // The last groups can't reach the top. A slow phone still scrolls to them when the jump's time is over.
    const isAtEnd = contentOffset.y + layoutMeasurement.height >= contentSize.height - 1
    this.selectTabLater(restMs, isAtEnd ? Math.max(current, this.pressed) : current)
  }

  private jumpTo = (index: number) => {
    const y = this.offsets[index]
    if (y === undefined) return
    this.isJumping = true
    this.pressed = index
    this.scroller.current?.scrollTo({ y, animated: true })
    this.selectTabLater(jumpMs, index)
  }

  private editCommon = () =>
    this.open(close => (
      <CommonProcessEditDialog
        dataList={this.state.dataList ?? []}
        commentList={this.state.commentList}
        cancle={close}
        sure={() => {
          close()
          this.reload()
        }}
      />
    ))

  override renderHeader() {
    return (
      <>
        {this.bar('发起审批', { white: true })}
        <SearchBox
          onText={text => {
            this.searchStr = text
          }}
          onFind={keyWord => this.loadGroups(keyWord, '网络异常')}
        />
      </>
    )
  }

  override renderContent() {
    const { dataList, commentList, version, showFlowTabView } = this.state
    const strip = (
      <ScrollTabBar key={version} data={dataList ?? []} initialIndex={this.selected} selectCallback={this.jumpTo} />
    )
    return (
      <View style={styles.page}>
        <ScrollView
          ref={this.scroller}
          contentContainerStyle={styles.content}
          scrollEventThrottle={16}
          keyboardShouldPersistTaps="handled"
          onScroll={this.onScroll}
        >
          {commentList.length > 0 && (
            <View style={styles.common}>
              <SectionTitle title="常用流程">
                <IconLink icon={images.editiconblur()} text="自定义常用" onPress={this.editCommon} />
              </SectionTitle>
              <ProcessGrid list={commentList} hasIcons />
            </View>
          )}
          <View
            key={version}
            style={styles.strip}
            onLayout={({ nativeEvent }) => {
              this.scrollTabViewY = nativeEvent.layout.y
            }}
          >
            {strip}
          </View>
          {dataList?.map(({ typeName, list }, i) => (
            <View
              key={`${version}-${i}`}
              onLayout={({ nativeEvent }) => {
                this.offsets[i] = Math.trunc(nativeEvent.layout.y - stripHeight)
              }}
            >
              <SectionTitle title={typeName} />
              <ProcessGrid list={list} hasIcons />
            </View>
          ))}
          {dataList?.length === 0 && <EmptyView />}
        </ScrollView>
        {showFlowTabView && <View style={[styles.strip, styles.floating]}>{strip}</View>}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { paddingBottom: getW(20) + addIpxBottomHeight() },
  common: { borderBottomWidth: getW(10), borderBottomColor: colors.background },
  strip: {
    height: stripHeight,
    justifyContent: 'flex-end',
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
    backgroundColor: colors.white,
  },
  floating: { position: 'absolute', top: 0, left: 0, right: 0 },
})
