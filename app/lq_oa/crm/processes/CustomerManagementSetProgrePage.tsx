import { StyleSheet, View } from 'react-native'
import { type ApprovalProcessGroup, processGroups } from '../../approval_apply/shared/processes'
import { InfoRows } from '../../components/list/InfoRows'
import { BasePage } from '../../components/page/BasePage'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { listIn } from '../../core/text/json'
import { CrmApprovalType } from '../records'
import { type CrmProcessBinding, crmModuleType, titleOf } from './bindings'
import { ProcessPickerSheet } from './ProcessPickerSheet'

interface State {
  groups: ApprovalProcessGroup[]
  /** By their approval type. */
  bindings: Record<number, CrmProcessBinding | undefined>
}

const loading = { overlay: 'white', onNetworkError: '网络异常' } as const

/** Chooses the approval processes that an initiation and a signing start. */
export default class CustomerManagementSetProgrePage extends BasePage<'CustomerManagementSetProgrePage', State> {
  override state: State = { groups: [], bindings: {} }

  override componentDidMount() {
    super.componentDidMount()
    ask(this, { ...processGroups('', groups => this.setState({ groups })), ...loading })
    this.loadBindings()
  }

  private loadBindings() {
    ask(this, {
      url: 'ProcessListByModuleType',
      body: { moduleType: crmModuleType },
      ...loading,
      onSuccess: data => {
        const loaded = listIn<CrmProcessBinding>(data).map(binding => [binding.approvalType, binding])
        this.setState(({ bindings }) => ({ bindings: { ...bindings, ...Object.fromEntries(loaded) } }))
      },
    })
  }

  private choose(type: number) {
    this.open(close => (
      <ProcessPickerSheet
        type={type}
        groups={this.state.groups}
        boundId={this.state.bindings[type]?.id}
        onCancel={close}
        onSaved={() => {
          close()
          this.loadBindings()
        }}
      />
    ))
  }

  override renderHeader() {
    return this.bar('客户管理流程配置', { white: true })
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        {Object.values(CrmApprovalType).map(type => (
          <InfoRows
            key={type}
            card
            rows={[[titleOf(type), this.state.bindings[type]?.processName, { onPress: () => this.choose(type) }]]}
          />
        ))}
      </View>
    )
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.background } })
