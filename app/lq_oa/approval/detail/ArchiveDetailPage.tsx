import { useEffect } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { exitApp } from '../../../device/system/backButton'
import type { ScreenProps } from '../../components/page/BasePage'
import { HeaderButton } from '../../components/page/HeaderButton'
import { ApprovalHeader } from '../../components/page/PageHeader'
import { RecordPage } from '../../components/page/RecordPage'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import { type Ask, ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import type { ApprovalApplication, ApprovalHandleList } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { Constants } from '../../core/constants'
import { GlobalCache } from '../../core/globalCache'
import type { UploadedFile } from '../../core/host/files'
import { goIosBack } from '../../core/host/hostActions'
import { pickPeople } from '../../core/host/pick'
import { isIos } from '../../core/host/platform'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { fileIdList } from '../../core/text/formats'
import { stringUtils } from '../../core/text/stringUtils'
import { type Change, changes, entriesFor, MenuEntry } from '../actions'
import { ApprovalActionMenu } from './ApprovalActionMenu'
import { ApprovalFlowSteps } from './ApprovalFlowSteps'
import { Applicant, ApplicationContent, DecisionBar, DetailCard, DetailTabs } from './detailParts'
import { RemarkDialog } from './RemarkDialog'

const { getW } = screenMetrics

interface State {
  showTopMenu: boolean
  showMenu: boolean
  showDialog: boolean
  tabType: number
}

/** One application for approval, with its form, its remarks and its flow, and what may be done with it here. */
class ArchiveDetailPage extends RecordPage<'ArchiveDetailPage', ApprovalApplication, State> {
  override state = { showTopMenu: false, showMenu: false, showDialog: false, tabType: 0 }
  /** Never changes while the page is mounted. */
  private id = this.params.archiveId || GlobalCache.approvalId

  override componentDidMount() {
    super.componentDidMount()
    this.on('approvalChanged', id => {
      if (String(id) !== String(this.id)) return
      // Even if the reload fails, nobody may decide on the old record or modify it again.
      this.record = undefined
      this.reload()
    })
  }

  override source(): Ask<ApprovalApplication> {
    return {
      url: 'GetApplyInfo',
      get: true,
      body: { id: this.id },
      onNetworkError: () => {
        // The old record lacks what was just saved: who misses their remark there writes it again.
        this.record = undefined
        this.setState({ showTopMenu: false, showMenu: false })
        this.showNetWorkError()
      },
      onResponse: () => {
        this.hideEmptyView()
        this.hideNetWorkError()
      },
      onSuccess: application => {
        if (!stringUtils.isOwnEmpty(application)) return
        this.record = undefined
        this.showEmptyView(styles.white)
      },
    }
  }

  override reload() {
    if (this.id) super.reload()
    else this.showEmptyView(styles.white)
  }

  /** The same application was opened again, perhaps by a push notice. */
  override paramsChanged() {
    this.reload()
  }

  // What can be done.

  private menuActions: Record<MenuEntry, () => void> = {
    [MenuEntry.withdraw]: () => this.change(changes.withdraw),
    [MenuEntry.remove]: () => this.change(changes.remove),
    [MenuEntry.copyTo]: () => this.copyTo(),
    [MenuEntry.duplicate]: () => this.openForm({ type: 0 }),
    [MenuEntry.remark]: () => this.setState({ showDialog: true }),
    [MenuEntry.modify]: () => this.openForm({ applyId: this.record?.id, type: 1 }),
    [MenuEntry.archive]: () => this.change(changes.archive),
    [MenuEntry.progress]: () =>
      push('DemandPoolMainListPage', { approvalId: this.record?.id, operating: this.record?.operating }),
  }

  /** Withdrawing and deleting leave the menu open: a refusal changes nothing. */
  pressMethod = (entry: MenuEntry) => {
    if (entry !== MenuEntry.withdraw && entry !== MenuEntry.remove)
      this.setState({ showTopMenu: false, showMenu: false })
    this.menuActions[entry]()
  }

  private change({ tells, body, ...how }: Change, more?: object, then?: () => void) {
    const stay = () => {
      then?.()
      this.reload()
    }
    save(this, {
      ...how,
      check: [[!this.id, '数据错误']],
      body: () => body(this.id, more),
      after: tells ? ['toast', 'leave', ...tells] : ['toast', stay],
    })
  }

  private copyTo = () => {
    if (!this.id) return this.showToast('数据错误')
    pickPeople(this, { channel: 'copy_user_page' }, (people, isList) => {
      if (isList) this.change(changes.copyTo, { userIds: people.map(({ id }) => id) })
      else this.showToast('数据错误')
    })
  }

  /** The dialog stays open while the remark is being sent: that can fail. */
  private closeDialog = () => this.isSaving || this.setState({ showDialog: false })

  private postRemark = (remark: string, files: UploadedFile[]) =>
    this.change(changes.remark, { remark, fileIds: fileIdList(files) }, this.closeDialog)

  private openForm(how: object) {
    push('NewApprovalDetailPage', { processId: this.record?.processId, dataDetail: this.record, ...how })
  }

  /** The decision has a page of its own, which needs to know who can come next. */
  approvalHandleList(isConfirm: boolean) {
    const { id, record } = this
    if (!id || !record) return this.showToast('数据错误')
    ask<ApprovalHandleList>(this, {
      url: 'GetApprovalHandleList',
      get: true,
      body: { id },
      onNetworkError: '网络异常',
      onSuccess: data => {
        // The decision closes this page too, so it must lie right above it.
        if (!this.isOnTop()) return
        push('ApprovalProcessingPage', { dataDic: record, data, isConfirm, id, isFixation: record.isFixation })
      },
    })
  }

  private toggle(menu: 'showTopMenu' | 'showMenu') {
    const isOpen = !this.state[menu]
    if (isOpen && !entriesFor(this.record ?? {}, this.params.fromType).length) this.showToast('没有内容可操作')
    this.setState({ [menu]: isOpen } as Pick<State, typeof menu>)
  }

  /** A user whom the host sent straight here goes back to the host, unless a screen below has unsent input. */
  private back = () => {
    if (!GlobalCache.approvalId || this.isAboveInput()) this.leave()
    else if (isIos()) goIosBack('')
    else exitApp()
  }

  // Rendering.

  override renderHeader() {
    return (
      <ApprovalHeader
        title="审批详情"
        textColor={colors.title}
        viewStyle={styles.white}
        onBack={this.back}
        renderRight={() => this.corner()}
      />
    )
  }

  private corner() {
    const { fromType } = this.params
    if (fromType === Constants.DELETE)
      return <HeaderButton text="还原" color={colors.main} onPress={() => this.change(changes.restore)} />
    if (fromType === Constants.ARCHIVE || this.record?.isOperate) return null
    return (
      <HeaderButton
        text="更多"
        icon={images.ap_approval_more_menu()}
        iconSize={22}
        onPress={() => this.toggle('showTopMenu')}
      />
    )
  }

  /** Without a record the page shows empty texts. */
  override renderContent() {
    return this.renderRecord(this.record ?? {})
  }

  override renderRecord(application: ApprovalApplication) {
    const { showTopMenu, showMenu, showDialog, tabType } = this.state
    const { fromType } = this.params
    const isWaiting = fromType === Constants.WAITING_MY_APPLY && application.status === 0
    const menu = { dataDic: application, fromType, pressIndex: this.pressMethod }
    return (
      <View style={styles.page}>
        <Applicant application={application} hasStamp={fromType !== Constants.DELETE} />
        <DetailTabs chosen={tabType} onChoose={tab => this.setState({ tabType: tab })} />
        <ScrollView style={styles.page} contentContainerStyle={styles.cards} showsVerticalScrollIndicator={false}>
          {tabType === 0 && <ApplicationContent application={application} />}
          <DetailCard title="审批流程">
            <ApprovalFlowSteps approvalStepList={application.approvalStepList} />
          </DetailCard>
        </ScrollView>
        {application.isOperate && (
          <DecisionBar
            onCopy={this.copyTo}
            onMore={isWaiting ? undefined : () => this.toggle('showMenu')}
            onDecide={isConfirm => this.approvalHandleList(isConfirm)}
          />
        )}
        <ApprovalActionMenu
          at="top"
          showMenu={showTopMenu}
          callback={isOpen => this.setState({ showTopMenu: isOpen })}
          {...menu}
        />
        <ApprovalActionMenu
          at="bottom"
          showMenu={showMenu}
          callback={isOpen => this.setState({ showMenu: isOpen })}
          {...menu}
        />
        {showDialog && <RemarkDialog cancle={this.closeDialog} remarkCallback={this.postRemark} />}
      </View>
    )
  }
}

const Page = withErrorBoundary(ArchiveDetailPage)

/** After an expired login the user signs in again and still wants to see the application. */
const forgetStart = () => {
  if (GlobalCache.token) GlobalCache.approvalId = ''
}

/** Each application gets its own page instance, so that nothing typed for one can be sent for the next. */
export default function ArchiveDetailScreen(props: ScreenProps) {
  // The host's application is forgotten when the screen closes, not when one of its page instances unmounts.
  useEffect(() => forgetStart, [])
  return <Page key={(props.route?.params as { archiveId?: string } | undefined)?.archiveId} {...props} />
}

const styles = StyleSheet.create({
  white: { backgroundColor: colors.white },
  page: { flex: 1, backgroundColor: colors.background },
  cards: { padding: getW(12), gap: getW(12) },
})
