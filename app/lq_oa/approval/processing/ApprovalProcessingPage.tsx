/*
 * Lets an approver agree to or refuse one application and sends that decision. The page's
 * parameters supply the lists of people and what was added earlier; `initialValues` turns them
 * into the values that `rows` shows, and user input changes these through `put`. Switching between
 * agreeing and refusing runs `choose`, which names the target anew and asks for fresh lists. The
 * button leads through `sure` to `dispose`, which checks the values, sends them and informs the
 * other pages. In a fixed flow the lists name the next approver; otherwise the user picks one.
 */
import { Image, StyleSheet, View } from 'react-native'
import { Attachments } from '../../components/files/Attachments'
import { FieldRow } from '../../components/form/FieldRow'
import { type Button, FormPage } from '../../components/form/FormPage'
import type { Row, Rows } from '../../components/form/FormRows'
import { ask } from '../../core/api/ask'
import { type Step, save } from '../../core/api/save'
import type { ApprovalHandleList } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { pickPeople } from '../../core/host/pick'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { recordIn } from '../../core/text/json'
import { insetApprovalHandleComponent } from './approverInserts'
import { addedBefore, checksOf, type Decision, disposeRequest, driverOf, targetOf } from './decision'

const { getW } = screenMetrics

/** The decision on one application that waits for the user. */
export default class ApprovalProcessingPage extends FormPage<'ApprovalProcessingPage', Decision> {
  /** Who can come next and who can get it back; undefined until the service has told. Empty lists end the flow. */
  private lists = recordIn<ApprovalHandleList>(this.params.data)

  /**
   * Falls back to an empty object, so that an application without data can still be read field by
   * field.
   */
  private get application() {
    return this.params.dataDic ?? {}
  }

  private get isFixed() {
    return !!this.params.isFixation
  }

  /**
   * The lists are replaced before the base class deals with the new parameters, because
   * `initialValues` reads `this.lists`.
   */
  override paramsChanged() {
    this.lists = recordIn<ApprovalHandleList>(this.params.data)
    super.paramsChanged()
  }

  /**
   * `addedBefore` is spread last, so a car or driver that an earlier approver added is kept as the
   * starting point.
   */
  override initialValues(): Decision {
    return {
      isAgree: !!this.params.isConfirm,
      target: targetOf(!!this.params.isConfirm, this.isFixed, this.lists),
      explain: '',
      files: [],
      ...addedBefore(this.application.operating),
    }
  }

  override title() {
    return '审批处理'
  }

  /**
   * Asks only while there are no lists, and not without an id to ask for.
   */
  override reload() {
    if (!this.lists && this.params.id) this.askLists()
  }

  /** Agreeing now would skip all approvers to come. */
  private get isNextUnknown() {
    return this.values.isAgree && this.isFixed && !this.lists
  }

  /**
   * The flow can have moved on since the application was opened. New lists count only when the user chooses again, so
   * that the shown approver never changes by itself.
   */
  private askLists() {
    ask<ApprovalHandleList>(this, {
      url: 'GetApprovalHandleList',
      get: true,
      body: { id: this.params.id },
      onNetworkError: this.lists ? undefined : '网络异常',
      onSuccess: answer => {
        // Has to be read before the assignment below, which would make it false as soon as data
        // arrives.
        const isFirst = !this.lists
        // An answer without a record keeps the old lists. With none before, they stay undefined,
        // which still blocks agreeing in a fixed flow.
        this.lists = recordIn<ApprovalHandleList>(answer) ?? this.lists
        // Only the first answer may fill in the target, as until then no name could be shown.
        if (isFirst) this.put({ target: targetOf(this.values.isAgree, this.isFixed, this.lists) })
      },
    })
  }

  private choose(isAgree: boolean) {
    // Uses the lists at hand first; those requested below count from the next choice on. Dropping
    // `picked` keeps a person chosen for agreeing out of a refusal, and out of a later agreement
    // as well.
    this.put({ picked: undefined, target: targetOf(isAgree, this.isFixed, this.lists) })
    if (this.params.id) this.askLists()
    else this.showToast('数据异常')
  }

  /** Choosing a car fills in its driver. */
  override put(part: Partial<Decision>) {
    // `part` comes after the derived driver, so a driver given together with the car wins. A later
    // change of the driver alone passes through unchanged.
    super.put(part.car ? { driver: driverOf(part.car), ...part } : part)
  }

  private pickNext = () =>
    pickPeople(this, { channel: 'handle_man', one: true }, ([picked]) => {
      // The picker can reply after the user has switched to a refusal.
      if (!picked || !this.isFree) return
      // Both ids are turned into strings, so a number and its text count as the same user. The
      // earlier pick stays when the user picks themselves.
      if (String(picked.id) === String(GlobalCache.userInfo?.userId)) this.showToast('下一级审批人不能选择自己')
      else this.put({ picked })
    })

  /** The approver picks who comes next. */
  private get isFree() {
    return this.values.isAgree && !this.isFixed
  }

  /**
   * Only a free agreement without a pick needs the question, since sending it ends the flow.
   * Refusals and fixed flows go straight on.
   */
  private sure = () => {
    if (!this.isFree || this.values.picked) return this.dispose()
    const question = {
      text: '您没有选择下一级审批人\n点击"完成",该流程将同意并结束',
      cancel: '去选择审批人',
      sure: '完成',
    }
    this.confirm(question, this.dispose)
  }

  private dispose = () => {
    const { id = '' } = this.params
    // Starts another try for the lists. Its answer comes too late for the check below, so this
    // press still fails with 数据异常 and the user has to press again.
    if (this.isNextUnknown) this.reload()
    save(this, {
      url: 'approvaldispose',
      check: [[!id || this.isNextUnknown, '数据异常'], ...checksOf(this.application, this.values)],
      body: () => disposeRequest(id, this.application, this.values),
      leaves: 2,
      // A function, so `isAlive` is read after the response and not when the button is pressed.
      after: () => [
        'toast',
        'leave',
        ['refresh_approval_list', null],
        ['refreshDoneToday', ''],
        // If the user left before the response, the application's page is still open and must reload.
        ...(this.isAlive ? [] : [['approvalChanged', id] as Step]),
      ],
    })
  }

  override buttons(): Button[] {
    return [['确定', this.sure]]
  }

  override rows(): Rows<Decision>[] {
    const { values, isFree } = this
    // A pick takes precedence over the person whom the lists name.
    const name = values.picked?.name ?? values.target?.realName
    const picked: Row<Decision> = {
      field: 'picked',
      as: 'own',
      label: '审批人',
      render: () => (
        <FieldRow label="审批人" value={values.picked?.name} placeholder="请选择审批人" onPress={this.pickNext} />
      ),
    }
    // A condition that fails leaves `false` in place of its row. The note about the end of the
    // flow needs neither target nor pick, and stays away while the next approver is merely
    // unknown. A fixed agreement does not show the name of who comes next.
    return [
      [
        {
          field: 'isAgree',
          as: 'radio',
          label: '审批意见',
          options: [
            [true, '同意'],
            [false, '不同意'],
          ],
          marks: [images.remindway_select(), images.remindway_disselect()],
          // Changing the value alone is not enough: the target shown belongs to the other list now
          // and must be worked out again.
          onChange: ({ isAgree }) => this.choose(isAgree),
        },
        !values.target && !values.picked && !this.isNextUnknown && { as: 'note', text: '(流程即将完成，返回申请人)' },
        {
          as: 'info',
          label: '审批结果',
          value: values.isAgree ? '同意' : '不同意',
          valueStyle: values.isAgree ? styles.agreed : styles.refused,
        },
        isFree && picked,
        (isFree || !values.isAgree) && {
          as: 'info',
          label: values.isAgree ? '下一级审批人' : '回退到',
          value: name ?? (isFree ? '无' : ''),
          valueStyle: styles.target,
        },
      ],
      [{ field: 'explain', as: 'text', label: '', placeholder: '请输入你的意见', lines: 'box' }],
      values.isAgree ? insetApprovalHandleComponent(this.application, values, part => this.put(part)) : [],
      [{ field: 'files', as: 'own', label: '上传附件', render: this.files }],
    ]
  }

  /**
   * Reports the files into the values that are sent, and shows the loading sign while the
   * attachments are busy.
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
  mark: { width: getW(14), height: getW(14), marginRight: getW(6) },
  agreed: { color: '#2AC151' },
  refused: { color: '#EF4343' },
  target: { color: colors.main },
  clip: { flex: 1, alignItems: 'flex-end' },
  file: { padding: getW(12), borderTopWidth: 1, borderTopColor: colors.white },
})
