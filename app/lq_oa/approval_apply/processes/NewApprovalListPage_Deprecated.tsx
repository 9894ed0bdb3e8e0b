import { Fragment } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { EmptyView } from '../../components/page/EmptyView'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { SectionTitle } from '../form/sections'
import { type ApprovalProcessGroup, processGroups } from '../shared/processes'
import { commonProcesses, ProcessGrid } from './processCards'

interface State {
  common?: ApprovalProcessGroup
  groups?: ApprovalProcessGroup[]
}

/**
 * The older list of processes, without search and tabs. Kept for callers outside this repository; nothing here opens
 * it. Use `NewApprovalListPage` instead.
 */
export default class NewApprovalListPage_Deprecated extends BasePage<'NewApprovalListPage_Deprecated', State> {
  override state: State = {}

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
  }

  override reload() {
    ask(this, {
      ...processGroups('', groups => this.setState({ groups })),
      body: { typeId: '' },
      overlay: 'white',
      onResponse: () => ask(this, { ...commonProcesses(common => this.setState({ common })), overlay: 'white' }),
      onNetworkError: 'view',
    })
  }

  override renderHeader() {
    return this.bar(this.params.moduleName || '新建审批')
  }

  override renderContent() {
    const { common, groups } = this.state
    const all = [...(common ? [common] : []), ...(groups ?? [])]
    if (groups && !all.length) return <EmptyView style={styles.page} />
    return (
      <ScrollView style={styles.page}>
        {all.map(({ typeName, list }, i) => (
          <Fragment key={i}>
            <SectionTitle title={typeName} />
            <ProcessGrid list={list} />
          </Fragment>
        ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
})
