/*
 * Lets an approver agree to or refuse one application and sends the decision. The form's values
 * hold the choice, the remark, the files and who comes next; targetOf works out the target from
 * the choice, from whether the flow is fixed and from the handle lists. Those lists come with the
 * page's params or from the service, and a fixed flow can't be agreed to before they are known.
 * "确定" runs sure(), which may ask back first, and then dispose(), which checks, sends and leaves.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { Attachments } from '../components/files/Attachments'
import { FieldRow } from '../components/form/FieldRow'
import { type Button, FormPage } from '../components/form/FormPage'
import type { Row } from '../components/form/FormRows'
import { Tap } from '../components/Tap'
import { ask } from '../core/api/ask'
import { type Step, save } from '../core/api/save'
import type { ApprovalHandleList } from '../core/approvalForm'
import { colors } from '../core/colors'
import { EventName, refreshEvents } from '../core/events'
import { GlobalCache } from '../core/globalCache'
import { pickPeople } from '../core/host/pick'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'
import { recordIn } from '../core/text/json'
import { decidedLate } from './actions'
import { insetApprovalHandleComponent } from './approverInserts'
import { addedBefore, checksOf, type Decision, disposeRequest, driverOf, targetOf } from './decision'

const { getW, getF } = screenMetrics

/** The decision on one application that waits for the user. */
export default class ApprovalProcessingPage extends FormPage<'ApprovalProcessingPage', Decision> {
  private application = this.params.dataDic ?? {}
  private isFixed = !!this.params.isFixation
  /** Unknown as long as the service has replied without them. Lists with nobody in them end the flow. */
  private lists = recordIn<ApprovalHandleList>(this.params.data)

  /**
   * Fields are initialised in the order they are written, so application, isFixed and lists must
   * stay above this one, which reads them. What addedBefore returns comes last and overrides the
   * defaults.
   */
  override values: Decision = {
    isAgree: !!this.params.isConfirm,
    target: targetOf(!!this.params.isConfirm, this.isFixed, this.lists),
    explain: '',
    files: [],
    ...addedBefore(this.application.operating),
  }

  override title() {
    return '审批处理'
  }

  /**
   * Does nothing once the lists are known or if there is no id to ask with, so calling it again is
   * harmless.
   */
  override reload() {
    if (!this.lists && this.params.id) this.askLists()
  }

  /** Agreeing now would skip all approvers to come. */
  private get isNextUnknown() {
    // Refusing, and agreeing in a free flow, don't depend on the lists. While this is true,
    // dispose() doesn't send and mode() doesn't announce the end of the flow.
    return this.values.isAgree && this.isFixed && !this.lists
  }

  /** The flow can have moved on since the application was opened: the response serves the next change of mind. */
  private askLists() {
    // The network message is passed along only while there are no lists, because otherwise the
    // ones at hand still serve.
    ask<ApprovalHandleList>(this, {
      url: 'GetApprovalHandleList',
      get: true,
      body: { id: this.params.id },
      onNetworkError: this.lists ? undefined : '网络异常',
      // An answer that yields no record leaves the earlier lists in place.
      onSuccess: answer => {
        const isFirst = !this.lists
        this.lists = recordIn<ApprovalHandleList>(answer) ?? this.lists
        // Only the first lists change the target on the screen. Later ones wait for the next
        // choose(), so the name doesn't change while the user is about to confirm it.
        if (isFirst) this.put({ target: targetOf(this.values.isAgree, this.isFixed, this.lists) })
      },
    })
  }

  private choose(isAgree: boolean) {
    // Pressing the choice that is already set must neither drop the picked person nor send another
    // request.
    if (isAgree === this.values.isAgree) return
    // A picked person belongs to agreeing in a free flow and is dropped with the change. The
    // target is worked out at once from the lists at hand; the request that follows refreshes them
    // for the next change.
    this.put({ isAgree, picked: undefined, target: targetOf(isAgree, this.isFixed, this.lists) })
    if (this.params.id) this.askLists()
    else this.showToast('数据异常')
  }

  /** A car brings its own driver. */
  override put(part: Partial<Decision>) {
    // The part is spread after the driver, so a driver given in the same change wins over the
    // car's own. A change that clears the car leaves the driver as it is.
    super.put(part.car ? { driver: driverOf(part.car), ...part } : part)
  }

  private pickNext = () =>
    pickPeople(this, { channel: EventName.handle_man, one: true }, ([picked]) => {
      // The response can come after a change of mind.
      if (!picked || !this.isFree) return
      // Both ids are turned into text first, so that 5 and "5" count as the same person.
      if (String(picked.id) === String(GlobalCache.userInfo?.userId)) this.showToast('下一级审批人不能选择自己')
      else this.put({ picked })
    })

  /** The approver picks who comes next. */
  private get isFree() {
    // True when the approver decides who comes next: on agreeing, in a flow without fixed steps.
    // It governs the picker row, the question in sure() and whether a late pick is still taken.
    return this.values.isAgree && !this.isFixed
  }

  private sure = () => {
    // A refusal, a fixed flow or a picked person needs no question. What remains is agreeing in a
    // free flow with nobody picked, which ends the flow.
    if (!this.isFree || this.values.picked) return this.dispose()
    const question = {
      text: '您没有选择下一级审批人\n点击"完成",该流程将同意并结束',
      cancel: '去选择审批人',
      sure: '完成',
    }
    // dispose is handed over as a bare function, which works because it is an arrow function that
    // keeps `this`.
    this.confirm(question, this.dispose)
  }

  private dispose = () => {
    const { id = '' } = this.params
    // Asks for the missing lists again so that a later press can succeed. As long as they are
    // missing, this press stops at the check below with "数据异常".
    if (this.isNextUnknown) this.reload()
    save(this, {
      url: 'approvaldispose',
      check: [[!id || this.isNextUnknown, '数据异常'], ...checksOf(this.application, this.values)],
      body: () => disposeRequest(id, this.application, this.values),
      leaves: 2,
      // A function, so isAlive is read when save() gets to these steps and not at the press. The
      // decidedLate event is added only if the page is gone by then.
      after: () => [
        'toast',
        'leave',
        [refreshEvents.refresh_approval_list, null],
        ['refreshDoneToday', ''],
        // Who didn't wait for the response stands before the application, which closes with this page otherwise.
        ...(this.isAlive ? [] : [[decidedLate, id] as Step]),
      ],
    })
  }

  override buttons(): Button[] {
    return [['确定', this.sure]]
  }

  override rows(): Row<Decision>[][] {
    // Agreeing in a free flow shows the picker and the next approver, agreeing in a fixed flow
    // shows neither, and refusing shows only the step that the application goes back to.
    const { values, isFree } = this
    // A person picked by the approver goes before the target worked out from the lists.
    const name = values.picked?.name ?? values.target?.realName
    const picked: Row<Decision> = {
      field: 'picked',
      as: 'own',
      label: '审批人',
      render: () => (
        <FieldRow label="审批人" value={values.picked?.name} placeholder="请选择审批人" onPress={this.pickNext} />
      ),
    }
    const label = values.isAgree ? '下一级审批人' : '回退到'
    const target: Row<Decision> = {
      field: 'target',
      as: 'own',
      label,
      // Without a name a free flow says "无", since nobody coming next is a valid outcome there; a
      // refusal leaves the value blank.
      render: () => <FieldRow label={label} value={name ?? (isFree ? '无' : '')} valueStyle={styles.target} />,
    }
    return [
      [
        { field: 'isAgree', as: 'own', label: '审批意见', render: this.mode },
        ...(isFree ? [picked] : []),
        ...(isFree || !values.isAgree ? [target] : []),
      ],
      [{ field: 'explain', as: 'text', label: '', placeholder: '请输入你的意见', lines: 'box' }],
      values.isAgree ? insetApprovalHandleComponent(this.application, values, part => this.put(part)) : [],
      [{ field: 'files', as: 'own', label: '上传附件', render: this.files }],
    ]
  }

  private mode = () => {
    const { isAgree, target, picked } = this.values
    // The end is announced only when it is certain that nobody follows. With a fixed flow whose
    // lists haven't arrived, target is empty too, but isNextUnknown is true on agreeing and the
    // notice stays away.
    const isEnd = !target && !picked && !this.isNextUnknown
    return (
      <>
        <FieldRow label="审批意见">
          <View role="radiogroup" style={styles.choices}>
            {[true, false].map(choice => (
              <Tap
                key={String(choice)}
                role="radio"
                aria-checked={choice === isAgree}
                style={styles.choice}
                onPress={() => this.choose(choice)}
              >
                <Image
                  source={choice === isAgree ? images.remindway_select() : images.remindway_disselect()}
                  style={styles.mark}
                />
                <Text style={styles.word}>{choice ? '同意' : '不同意'}</Text>
              </Tap>
            ))}
          </View>
        </FieldRow>
        {isEnd && <Text style={styles.end}>(流程即将完成，返回申请人)</Text>}
        <FieldRow
          label="审批结果"
          value={isAgree ? '同意' : '不同意'}
          valueStyle={isAgree ? styles.agreed : styles.refused}
        />
      </>
    )
  }

  /**
   * The row itself starts adding a file. Each change puts the reported files into the form's
   * values, from which dispose() builds its request.
   */
  private files = () => (
    <Attachments
      onChange={files => this.put({ files })}
      onBusy={isBusy => this.showAndHideLoading(isBusy)}
      rowStyle={styles.file}
      head={(_count, add) => (
        <FieldRow label="上传附件" onPress={add}>
          <View style={styles.clip}>
            <Image source={images.hxzls()} style={styles.mark} resizeMode="contain" />
          </View>
        </FieldRow>
      )}
    />
  )
}

const styles = StyleSheet.create({
  choices: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: getW(24) },
  choice: { flexDirection: 'row', alignItems: 'center', height: getW(44) },
  mark: { width: getW(14), height: getW(14), marginRight: getW(6) },
  word: { fontSize: getF(14), color: colors.text },
  end: { padding: getW(12), fontSize: getF(12), color: colors.faint, backgroundColor: colors.white },
  agreed: { color: '#2AC151' },
  refused: { color: '#EF4343' },
  target: { color: colors.main },
  clip: { flex: 1, alignItems: 'flex-end' },
  file: { padding: getW(12), borderTopWidth: 1, borderTopColor: colors.white },
})
