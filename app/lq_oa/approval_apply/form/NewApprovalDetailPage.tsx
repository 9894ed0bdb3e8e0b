import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native'
import { NoticeDialog } from '../../components/dialogs/dialogs'
import { Actions } from '../../components/page/Actions'
import { BasePage } from '../../components/page/BasePage'
import { ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { approvalDataReset } from '../../core/approvalData'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { returnTo } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { parseJson } from '../../core/text/json'
import type { LeaveBalance } from '../../core/types'
import { lacksDuration, requestDuration } from '../blocks/periods'
import type { Check } from './controls'
import { insetNewApprovalComponent } from './insetNewApprovalComponent'
import { ProcessDescription } from './ProcessDescription'
import {
  checksOf,
  type FormResponse,
  formChecks,
  formOf,
  inputsOf,
  prefilled,
  submissionOf,
  timedControl,
  timeLimitRequests,
  timeLimitTip,
} from './submission'
import { type ApprovalProcessForm, FormAction } from './types'

const { getW, getF } = screenMetrics

const copy = 0
const modify = 1
const notes = new Map<unknown, string>([
  [copy, '注：确定后将会发起新的审批'],
  [modify, '注：修改并确定后会将原申请重新发起审批'],
])

/** The `kind` of all requests between "确定" and the submission: only those of the newest press count. */
const preCheck = 'preCheck'

interface State {
  dataDic?: ApprovalProcessForm
  /** The period overlaps another application. */
  postBtnDisble: boolean
  /** Why the time limit refused the application. */
  tipContent: string
  showNotSupportedDialog: boolean
  processDes: boolean
}

const empty: State = {
  dataDic: undefined,
  postBtnDisble: false,
  tipContent: '',
  showNotSupportedDialog: false,
  processDes: false,
}

/** Fills in the form of a process and sends it: as a new application, a copy, or a modification of an earlier one. */
export default class NewApprovalDetailPage extends BasePage<'NewApprovalDetailPage', State> {
  override state = empty
  /** The inputs with which the form opened. */
  private untouched = inputsOf()

  override componentDidMount() {
    super.componentDidMount()
    this.on('approvalPostBtnDisble', ({ control, isBlocked }) => {
      if (this.state.dataDic?.formsSet.includes(control)) this.setState({ postBtnDisble: isBlocked })
    })
    this.reload()
  }

  override componentWillUnmount() {
    super.componentWillUnmount()
    approvalDataReset()
  }

  override paramsChanged() {
    this.dropPrevious()
    this.hideNetWorkError()
    this.untouched = inputsOf()
    this.setState(empty)
    this.reload()
  }

  override holdsInput() {
    return inputsOf(this.state.dataDic) !== this.untouched
  }

  override reload() {
    const { processId } = this.params
    if (processId)
      ask<FormResponse | null>(this, {
        url: 'getprocessinfoadd',
        get: true,
        body: { id: processId, type: 'add' },
        overlay: 'white',
        onSuccess: data => (data?.formsSet ? this.show(formOf(data)) : this.showToast('数据异常')),
        onNetworkError: 'view',
      })
    else this.showToast('数据异常')

    ask<LeaveBalance[] | null>(this, {
      url: 'ListByCurrentUser',
      overlay: false,
      quiet: true,
      onSuccess(balances) {
        if (Array.isArray(balances)) GlobalCache.holidayList = balances
      },
      onNetworkError: () => {
        this.showToast('网络异常')
        // The failure can come long after the opening, when the user is already typing, here or on a line's screen.
        if (this.isOnTop() && !this.holdsInput()) this.leave()
      },
    })
  }

  private show(form: ApprovalProcessForm) {
    const { dataDetail, itemDic, type } = this.params
    const earlier = dataDetail?.formsContent
    if (earlier && typeof earlier === 'string' && parseJson(earlier) === undefined) this.showToast('数据异常')
    const dataDic = dataDetail ? prefilled(form, dataDetail, type !== modify) : form
    this.setState({ dataDic }, () => {
      if (itemDic) emit('online_list_data', { ...itemDic, formsSet: dataDic.formsSet })
      this.untouched = inputsOf(dataDic)
    })
  }

  private approvalAction = (action: number) => {
    if (action === FormAction.unsupported) this.setState({ showNotSupportedDialog: true })
    if (action === FormAction.showDescription) this.setState({ processDes: true })
  }

  /** Toasts the first check that fails. */
  private passes(checks: Check[]) {
    const failed = checks.find(([isBad]) => isBad)
    if (failed) this.showToast(failed[1])
    return !failed
  }

  private confirmForm(form: ApprovalProcessForm) {
    if (this.isSaving) return
    Keyboard.dismiss()
    const control = timedControl(form)
    if (!control) return this.submit(form)
    if (!this.passes(checksOf(control))) return

    const checkInTurn = ([body, ...rest]: object[]) =>
      ask<boolean>(this, {
        url: 'ApprovalExpires',
        kind: preCheck,
        body,
        onSuccess: isInTime => {
          if (!isInTime) this.setState({ tipContent: timeLimitTip(control) })
          else if (rest.length) checkInTurn(rest)
          else this.submit(form)
        },
        onNetworkError: '网络异常',
      })
    checkInTurn(timeLimitRequests(form, control, GlobalCache.userInfo ?? {}))
  }

  private submit(form: ApprovalProcessForm) {
    // An overlap can turn up while the time limit is being checked.
    if (this.state.postBtnDisble || !this.passes(formChecks(form))) return
    const control = form.formsSet.find(lacksDuration)
    if (control)
      return requestDuration(this, control, () => this.submit(form), {
        kind: preCheck,
        overlay: undefined,
        onNetworkError: '网络异常',
      })

    const { type, applyId, itemDic } = this.params
    save(this, {
      url: type === modify ? 'Update_APPROCAL' : 'SUBMIT_APPROCAL',
      body: () => submissionOf(form, GlobalCache.userInfo ?? {}, applyId),
      // The project list opens first and the form closes below it, so that nobody comes back to a form already sent.
      // With another screen above the form it doesn't: going back to the list would close that one, too, with its input.
      after: [
        ['refresh_approval_list'],
        ['approvalChanged', applyId],
        ['refreshDoneToday', ''],
        'toast',
        'callback',
        () => itemDic && this.isOnTop() && returnTo('ProjectManagementMainListPage', {}),
        'leave',
      ],
    })
  }

  override renderHeader() {
    return this.bar('填写审批', { white: true })
  }

  override renderContent() {
    const { dataDic, postBtnDisble, tipContent, showNotSupportedDialog, processDes } = this.state
    if (!dataDic) return null
    return (
      <View style={styles.page}>
        <ScrollView keyboardShouldPersistTaps="handled" automaticallyAdjustKeyboardInsets>
          {insetNewApprovalComponent(dataDic, this.approvalAction, this.params.TimeTrackDic)}
          <Text style={styles.note}>{notes.get(this.params.type)}</Text>
        </ScrollView>
        <Actions
          as="bar"
          items={[
            { text: '取消', look: 'grey', run: () => this.leave() },
            { text: '确定', look: 'blue', disabled: postBtnDisble, run: () => this.confirmForm(dataDic) },
          ]}
        />
        {processDes && (
          <ProcessDescription
            text={dataDic.approvalProcess.processExplain}
            onClose={() => this.setState({ processDes: false })}
          />
        )}
        {!!tipContent && (
          <NoticeDialog
            title="温馨提示"
            text={tipContent}
            sureText="好的"
            callback={() => this.setState({ tipContent: '' })}
          />
        )}
        {showNotSupportedDialog && (
          <NoticeDialog text="您好,当前工单在App端尚未支持,请前往web网站进行工单处理." callback={() => this.leave()} />
        )}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  note: { paddingHorizontal: getW(12), paddingBottom: getW(20), fontSize: getF(12), color: colors.red },
})
